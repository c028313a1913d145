#include "RewardPopup.h"

#include "GUIManager.h"
#include "Scheduler.h"

static constexpr float CURTAIN_PAUSE = 0.15f;

void RewardPopup::HideBehindCurtain(Callback onFinished) {
    GUIManager::CloseAnimation([this, onFinished] {
        HideImmediately();
        if (onFinished) {
            onFinished();
        }
        Scheduler::CallMethodWithDelay(
            this, [] { GUIManager::OpenAnimation(); }, CURTAIN_PAUSE);
    });
}
