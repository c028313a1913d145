/*
 * Toggles the mark of a past shot as the level's state changes, and gives its object back to the
 * pool when the owner's side shoots again or the game returns to the menu.
 */
#include "TrajectoryDrawerQuad.h"

#include "ArrayExtention.h"
#include "GameManager.h"
#include "IBattle.h"
#include "PoolManager.h"
#include "Tank.h"

COMPONENT(TrajectoryDrawerQuad);

void TrajectoryDrawerQuad::Describe(Fields& fields) { FIELDS(quad); }

void TrajectoryDrawerQuad::OnEnable() {
    Listen(IBattle::OnLevelStateChanged, &TrajectoryDrawerQuad::Level_OnLevelStateChanged);
    Listen(GameManager::OnGameStateChanged, &TrajectoryDrawerQuad::GameManager_OnGameStateChanged);
}

void TrajectoryDrawerQuad::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    const bool isOwnSide = Contains(IBattle::Current()->CurrentTeam(), TankOwner.Get());
    if (IsTargetingState(newState)) {
        // Only the quad is switched, not the owner, so the component stays active for later
        // changes of state.
        quad->SetActive(isOwnSide);
    } else if (IsShootState(newState) && isOwnSide) {
        ObjectPoolHelper::ReturnToPool(&Owner());
    }
}

void TrajectoryDrawerQuad::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Menu) {
        ObjectPoolHelper::ReturnToPool(&Owner());
    }
}
