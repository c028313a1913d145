#include "RewardPopup.h"

#include "GUIManager.h"
#include "GameManager.h"
#include "Scheduler.h"

static constexpr float CURTAIN_PAUSE = 0.15f;

bool RewardPopup::IsBattle() {
    const GameManager* const game = GameManager::InstanceIfExist();
    return game && (game->CurrentGameState() == GameState::Versus || game->CurrentGameState() == GameState::Game);
}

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
