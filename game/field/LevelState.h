/*
 * Names the steps of a match and its possible results, with two tests that treat the aiming or
 * shooting of both teams alike.
 */
#pragma once

#include "LevelType.h"

// The course of a match. A round is one team's turn.
enum class LevelState {
    None = 0,
    Prepare = 1,
    ShowingDamage = 2,
    FirstTeamTargeting = 3,
    FirstTeamShoot = 4,
    SecondTeamTargeting = 5,
    SecondTeamShoot = 6,
    EffectDelay = 7,
    BonusTime = 8,
    WaitSync = 9,
    MasterWaitAllCancelRound = 10,
    WaitMasterApprove = 11,
    PreFinish = 12,
    Finish = 13,
};

enum class ResultScreenType { None = 0, Win = 1, Defeat = 2, Draw = 3 };

// True for aiming alone: Prepare, ShowingDamage and the waiting states give false both here and in
// IsShootState.
inline bool IsTargetingState(LevelState state) {
    return state == LevelState::FirstTeamTargeting || state == LevelState::SecondTeamTargeting;
}
inline bool IsShootState(LevelState state) {
    return state == LevelState::FirstTeamShoot || state == LevelState::SecondTeamShoot;
}
