/*
 * Runs one endless routine that waits until it is enabled, lets the timer pass, opens the panel
 * for the orientation and waits until that closes.
 */
#include "DeepLinkMgr.h"

COMPONENT(DeepLinkMgr);

void DeepLinkMgr::Describe(Fields& fields) { FIELDS(timer, isLandscape, rewardPanel_L, rewardPanel_P); }

void DeepLinkMgr::Awake() {
    SingletonComponent::Awake();
    Owner().SurviveSceneChange();
    StartRoutine(OfferRewards());
}

Routine DeepLinkMgr::OfferRewards() {
    while (true) {
        co_await Until([this] { return isEnable; });
        co_await Seconds(timer);
        const Ref<ClickRewardPanel> panel = isLandscape ? rewardPanel_L : rewardPanel_P;
        if (!panel) {
            Log::Warning("当前方向的奖励面板未赋值");
        } else if (isEnable) {
            Log::Info("开始显示奖励面板");
            panel->OpenPanel();
            // A panel destroyed in the meantime counts as closed; otherwise the routine would wait
            // forever.
            co_await Until([panel] { return !panel || !panel->Owner().IsActive(); });
        }
    }
}
