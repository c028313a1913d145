/*
 * Keeps scenery at the height its feet call for. Start puts it there at once, while later changes
 * of the terrain let it glide there with a tween. Changes during a glide start no second one; the
 * end of the glide measures again and so catches up with them.
 */
#include "FallingObject.h"

#include "TerrainManager.h"
#include "TweenPosition.h"

COMPONENT(FallingObject);

void FallingObject::Describe(Fields& fields) { FIELDS(checkingPositions, fallingSpeed, isOnAverageDistance); }

void FallingObject::OnEnable() {
    Listen(TerrainManager::OnTerrainChanged, &FallingObject::TerrainManager_OnTerrainChanged);
    Listen(TerrainManager::OnNeedlesLevelled, &FallingObject::TerrainManager_OnNeedlesLevelled);
}

void FallingObject::Start() { GetTransform().SetLocalPosition(FindPosition()); }

void FallingObject::TerrainManager_OnTerrainChanged(Vector3, float) { FollowGround(); }

static float DistanceForTerrain(const Vector3& position) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    return position.y - terrain.SurfaceAt(position.x).y;
}

Vector3 FallingObject::FindPosition() const {
    float sum = 0, largest = 0;
    for (const Ref<SceneObject>& foot : checkingPositions) {
        // A missing foot adds 0 but still counts in the average. Feet at 40 and -10 lower the
        // object by 15 on average, or by 40 when the largest distance decides.
        const float distance = foot ? DistanceForTerrain(foot->GetTransform().Position()) : 0;
        sum += distance;
        largest = std::max(largest, distance);
    }
    const float average = checkingPositions.empty() ? 0 : sum / static_cast<float>(checkingPositions.size());
    return GetTransform().LocalPosition() - Vector3(0, isOnAverageDistance ? average : largest, 0);
}

void FallingObject::FollowGround() {
    constexpr float MIN_DISTANCE = 1;
    const TweenPosition* const tween = Get<TweenPosition>();
    const Vector3 place = FindPosition();
    // The minimum distance also ends the chain of glides, as each one calls this method again when
    // it finishes.
    if (!(tween && tween->IsRun()) && Length(place - GetTransform().LocalPosition()) > MIN_DISTANCE) {
        FallDown(place);
    }
}

void FallingObject::FallDown(const Vector3& target) {
    const float distance = Length(target - GetTransform().LocalPosition());
    // The time grows with the way: 950 units at a speed of 1900 take half a second.
    TweenPosition* const tween = TweenPosition::SetPosition(Owner(), target, distance / fallingSpeed);
    tween->useCurve = true;
    tween->SetOnFinishedDelegate([this, target] {
        // Placed exactly before measuring, since FindPosition starts from the current place.
        GetTransform().SetLocalPosition(target);
        FollowGround();  // which may have changed meanwhile
    });
}
