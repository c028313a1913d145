#pragma once

#include "GameState.h"
#include "LevelState.h"
#include "SceneObject.h"

class Tank;

// Marks the way that a former shot took. Seen while the side aims that fired it, and gone with its next shot.
class TrajectoryDrawerQuad : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> quad;
    Ref<Tank> TankOwner;

protected:
    void OnEnable() override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
};
