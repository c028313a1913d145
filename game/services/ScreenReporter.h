#pragma once

#include "GUIPopup.h"
#include "GameState.h"

// Tells the game's makers where players are, and for how long they have played.
class ScreenReporter : public Component {
protected:
    void OnEnable() override;

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void GUIPopup_OnShow(GUIPopup* popup);
    void GUIPopup_OnHideActivePopup(GUIPopup* popup);
    void GameManager_OnGameFocus(bool hasFocus);
    void GameManager_OnGameUnload();
};
