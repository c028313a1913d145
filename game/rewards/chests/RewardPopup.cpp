/*
 * Hides a popup once the curtain has closed over it, then opens the curtain after a short pause.
 */
#include "RewardPopup.h"

#include "GUIManager.h"
#include "Scheduler.h"

static constexpr float CURTAIN_PAUSE = 0.15f;

void RewardPopup::HideBehindCurtain() {
    GUIManager::CloseAnimation([this] {
        HideImmediately();
        Scheduler::CallMethodWithDelay(
            this, [] { GUIManager::OpenAnimation(); }, CURTAIN_PAUSE);
    });
}
