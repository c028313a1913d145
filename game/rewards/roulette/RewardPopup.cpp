/*
 * Sees to it that whoever waits in onHandedOver is called once, however the popup goes.
 * HideBehindCurtain is the regular end, and BeginHide also catches the early one.
 */
#include "RewardPopup.h"

#include "GUIManager.h"
#include "GameManager.h"
#include "PopupType.h"
#include "RouletteManager.h"
#include "Scheduler.h"

static constexpr float CURTAIN_PAUSE = 0.15f;

bool RewardPopup::IsBattle() {
    const GameManager* const game = GameManager::InstanceIfExist();
    return game && (game->CurrentGameState() == GameState::Versus || game->CurrentGameState() == GameState::Game);
}

void RewardPopup::EndAll() {
    for (const PopupType type : {PopupType::Roulette, PopupType::OpenWeapon}) {
        RewardPopup* const popup = Find(type);
        if (popup && popup->onHandedOver) {
            popup->HideImmediately();
        }
    }
}

void RewardPopup::HideBehindCurtain() {
    GUIManager::CloseAnimation([this] {
        // Taken out before hiding. Otherwise BeginHide would take this for an early end and pay
        // all the rest without a show.
        const Callback goOn = std::exchange(onHandedOver, {});
        HideImmediately();
        if (goOn) {
            goOn();
        }
        // Belongs to GUIManager, since BeginHide drops whatever is scheduled for the popup, and
        // the curtain would stay closed.
        Scheduler::CallMethodWithDelay(
            GUIManager::Instance(), [] { GUIManager::OpenAnimation(); }, CURTAIN_PAUSE);
    });
}

void RewardPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    StopAllRoutines();
    Scheduler::UnscheduleAllMethodForTarget(this);
    GUIPopup::BeginHide(std::move(onFinished), immediately, delay);
    // Emptied first, so that hiding again from within goOn does not call it twice.
    if (const Callback goOn = std::exchange(onHandedOver, {})) {
        PayRest();
        goOn();
    }
}

void RewardPopup::PayRest() { RouletteManager::Instance()->PayRest(); }
