#pragma once

#include "SceneObject.h"

// Scenery that keeps resting on the ground, however that changes.
class FallingObject : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<SceneObject>> checkingPositions;  // the feet, whose heights above the ground are measured
    float fallingSpeed = 1900;                        // world units a second
    bool isOnAverageDistance = true;                  // of the feet; else it sinks by the largest one, and never rises

    // Where it should be, below its parent.
    Vector3 FindPosition() const;

protected:
    void OnEnable() override;
    void Start() override;

private:
    void TerrainManager_OnTerrainChanged(Vector3 position, float radius);
    void TerrainManager_OnNeedlesLevelled() { FollowGround(); }
    void FollowGround();
    void FallDown(const Vector3& target);
};
