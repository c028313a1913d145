#pragma once

#include "SceneObject.h"

// Keeps what lies on the ground upon it: slides down when the ground below is blown away. Raised ground buries it.
class FallingEffect : public Component {
public:
    void Describe(Fields& fields);

    float fallingSpeed = 2500;  // world units a second
    bool isNeedRotateToGroundNormale = true;

protected:
    void OnEnable() override;

private:
    void TerrainManager_OnTerrainChanged(Vector3 position, float radius);
    void TerrainManager_OnNeedlesLevelled() { FallDown(false); }
    void FallDown(bool isOnStart);
    void Rest(Vector3 place, float slope);

    float restingHeight = 0;
};
