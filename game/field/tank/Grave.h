#pragma once

#include <optional>

#include "CollisionInfo.h"
#include "Component.h"

class Tank;
class TweenPosition;
class TweenRotation;
class TweenScale;

// Which stone stands for tanks of which levels.
struct GraveInfo {
    void Describe(Fields& fields);

    Ref<Transform> spriteTranform;
    std::vector<int> levels;
};

// A tank's tombstone: falls where the tank died, takes the place of others nearby, and stays for the rest of the match.
class Grave : public Component {
public:
    void Describe(Fields& fields);

    Ref<TweenPosition> stoneTweenPosition;
    Ref<TweenRotation> stoneTweenRotation;
    Ref<TweenScale> stoneTweenScale;
    float stoneTweenEndY = 50;
    Ref<TweenPosition> grassTweenPosition;
    float grassTweenEndY = -31;
    Ref<Transform> grassTransform;  // mirrored for stones that lean the other way
    Ref<SceneObject> effectTemplate;
    float slideYOnStart = -200;  // where there is no ground below
    std::vector<GraveInfo> graveInfos;
    std::vector<int> targetRotationAngles;

    void StartGrave(bool isPlayerTank, Tank* tank);
    // The first thing of that kind straight below.
    std::optional<Vector3> GetCollidePosition(CollideObjectType collideObjectType, float rayLength) const;

protected:
    void OnEnable() override;

private:
    void TerrainManager_OnTerrainChanged(Vector3, float) { FollowGround(); }
    void TerrainManager_OnNeedlesLevelled() { FollowGround(); }
    void FollowGround();
    void StandOnGround();
    void Land(bool isPlayerTank, bool isInView);
    void DigIn();
    void ReplaceNeighbours();

    bool hasLanded = false;
};
