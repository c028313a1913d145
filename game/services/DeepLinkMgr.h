#pragma once

#include "ClickRewardPanel.h"
#include "SingletonComponent.h"

// Shows the publisher's reward panel from time to time, as long as somebody enables it. Nothing does so yet.
class DeepLinkMgr : public SingletonComponent<DeepLinkMgr> {
public:
    void Describe(Fields& fields);

    float timer = 5;  // seconds of game time until the panel comes
    bool isLandscape = true;
    Ref<ClickRewardPanel> rewardPanel_L;
    Ref<ClickRewardPanel> rewardPanel_P;

    bool isEnable = false;

protected:
    void Awake() override;

private:
    Routine OfferRewards();
};
