/*
 * Turns game and popup events into screen names and a playing-time property for analytics. It
 * keeps no state of its own: the current game state and the minutes are asked for when an event
 * arrives.
 */
#include "ScreenReporter.h"

#include "AnalyticsManager.h"
#include "GameManager.h"
#include "ProgressManager.h"
#include "UserPropertyKeys.h"

COMPONENT(ScreenReporter);

void ScreenReporter::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &ScreenReporter::GameManager_OnGameStateChanged);
    Listen(GUIPopup::OnShow, &ScreenReporter::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &ScreenReporter::GUIPopup_OnHideActivePopup);
    Listen(GameManager::OnGameFocus, &ScreenReporter::GameManager_OnGameFocus);
    Listen(GameManager::OnGameUnload, &ScreenReporter::GameManager_OnGameUnload);
}

void ScreenReporter::GameManager_OnGameStateChanged(GameState, GameState state) {
    AnalyticsManager::SetScreenName(EnumToText(state), EnumToText(state));
}

void ScreenReporter::GUIPopup_OnShow(GUIPopup* popup) {
    // An open popup reports its object's name as the screen, with the game state beside it.
    AnalyticsManager::SetScreenName(popup->Owner().name, EnumToText(GameManager::Instance()->CurrentGameState()));
}

void ScreenReporter::GUIPopup_OnHideActivePopup(GUIPopup*) {
    const GameState state = GameManager::Instance()->CurrentGameState();
    // With the popup gone, the state itself becomes the screen again; the first argument is
    // ignored.
    GameManager_OnGameStateChanged(state, state);
}

void ScreenReporter::GameManager_OnGameFocus(bool hasFocus) {
    if (!hasFocus) {
        // Losing focus reports the time as well, so the figure doesn't depend on the unload event
        // alone.
        GameManager_OnGameUnload();
    }
}

void ScreenReporter::GameManager_OnGameUnload() {
    AnalyticsManager::SetUserProperty(UserPropertyKeys::TOTAL_MINUTES_IN_GAME,
                                      ProgressManager::Instance()->TotalGameMinutes());
}
