#pragma once

#include "LevelState.h"

enum class TurnEvent {
    TeamsShown,
    Fired,
    ShotOver,
    PauseOver,     // its effects were seen
    TurnOver,      // the crates are down, or the time is up, or the player was revived
    SideReplaced,  // others stand where nobody was left
};

// Whose turn it is, and what comes next: a shot, a pause, a new round with its crates, the other team.
struct TurnOrder {
    LevelState state = LevelState::None;
    bool isWaiting = false;              // the state begins once there is somebody on both sides
    LevelState turn = LevelState::None;  // the last targeting state that has begun

    LevelState After(TurnEvent event) const;
    // Whoever joins a side in the middle of its turn begins it anew.
    void Join(LevelState targetingState) { isWaiting |= state == targetingState; }
};
