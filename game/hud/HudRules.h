#pragma once

#include "IGameScreen.h"
#include "LevelState.h"

// What decides about the controls that a battle screen shows.
struct HudSituation {
    LevelState level = LevelState::None;
    bool isPlayerAlive = false;
    bool isPlayersTurn = false;  // of the player's team
    bool isDriving = false;
    bool isReadyForShot = false;
    bool isTankVisible = true;
};

// A state of the match that says nothing about the controls leaves them as they are.
HudElementsState HudStateOf(const HudSituation& situation, HudElementsState current);
