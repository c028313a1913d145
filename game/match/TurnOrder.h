#pragma once

#include "LevelState.h"

enum class TurnEvent {
    TeamsShown,
    Fired,
    ShotOver,
    PauseOver,
    TurnOver,      // the crates are down, or the time is up, or the player was revived
    SideReplaced,  // others stand where nobody was left
};

// Whose turn it is, and what comes next. A team aims and fires, a pause shows what the shot has done, a new round
// brings its crates, and the other team aims. A shot that leaves nobody on one side, or on both, ends the match, unless
// others come in their place: then, too, it is the turn of the team that hasn't fired.
struct TurnOrder {
    LevelState state = LevelState::None;
    bool isWaiting = false;              // the state begins once there is somebody on both sides
    LevelState turn = LevelState::None;  // the last targeting state that has begun

    LevelState After(TurnEvent event) const;
    // Whoever joins a side in the middle of its turn begins it anew.
    void Join(LevelState targetingState) { isWaiting |= state == targetingState; }
};
