#pragma once

#include "EnumNames.h"
#include "GUIPopupManager.h"
#include "GUIScreenManager.h"
#include "GameManager.h"
#include "PopupType.h"

// Opens every screen of the menus and every popup that there is. `run` is told what has been opened, and lets the game
// run for so many seconds.
template <class Run>
void VisitMenus(Run run) {
    GUIScreenManager& screens = *GUIScreenManager::Instance();
    for (const auto& [number, name] : EnumNames<ScreenType>()) {
        const ScreenType type = static_cast<ScreenType>(number);
        if (type != ScreenType::Versus && type != ScreenType::Game && screens.GetScreenByType(type)) {
            screens.ShowNextScreen(type);
            run(name, 2.0f);
        }
    }
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    run("Menu", 3.0f);
    GUIPopupManager& popups = *GUIPopupManager::Instance();
    for (const auto& [number, name] : EnumNames<PopupType>()) {
        const PopupType type = static_cast<PopupType>(number);
        if (popups.ReturnPopupWithId(type)) {
            popups.ShowPopup(type);
            run(name, 2.0f);
            popups.ClearPopups();
            run("Menu", 1.0f);
        }
    }
}
