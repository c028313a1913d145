/*
 * Picks the state of the controls from a snapshot of the match. The rules are asked in order and
 * the first that fits wins, so a dead player hides the controls whatever the level does.
 */
#include "HudRules.h"

// A tank that is ready for its shot gives PlayerTankShoot even if it drives or is out of view, and
// driving in turn outranks visibility.
static HudElementsState StateOfPlayersTurn(const HudSituation& situation) {
    if (situation.isReadyForShot) {
        return HudElementsState::PlayerTankShoot;
    }
    if (situation.isDriving) {
        return HudElementsState::PlayerTankMove;
    }
    return situation.isTankVisible ? HudElementsState::PlayerTankTargetingVisible
                                   : HudElementsState::PlayerTankTargetingInvisible;
}

HudElementsState HudStateOf(const HudSituation& situation, HudElementsState current) {
    if (!situation.isPlayerAlive) {
        return HudElementsState::None;
    }
    if (situation.level == LevelState::Prepare) {
        return HudElementsState::Prepare;
    }
    if (IsTargetingState(situation.level)) {
        return situation.isPlayersTurn ? StateOfPlayersTurn(situation) : HudElementsState::EnemyTargeting;
    }
    if (IsShootState(situation.level)) {
        return situation.isPlayersTurn ? HudElementsState::PlayerTankShoot : HudElementsState::EnemyShoot;
    }
    return current;
}
