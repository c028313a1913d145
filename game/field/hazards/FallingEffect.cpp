/*
 * Holds an object to the surface of the ground while that changes. Enabling it plans a first fall
 * for the next update; later changes of the terrain call FallDown, which finds the surface point
 * below and either rests there at once or slides to it first. Rest records the height that later
 * changes are compared with.
 */
#include "FallingEffect.h"

#include "Scheduler.h"
#include "TerrainManager.h"
#include "TweenPosition.h"

COMPONENT(FallingEffect);

void FallingEffect::Describe(Fields& fields) { FIELDS(fallingSpeed, isNeedRotateToGroundNormale); }

// At the next update: whoever lays it puts it in its place first, and may cut a crater there.
void FallingEffect::OnEnable() {
    // The highest value, so that a change of the ground before the first fall isn't turned away by
    // the comparison in FallDown.
    restingHeight = std::numeric_limits<float>::max();
    // An object used again may still carry the slide of its earlier use, which would move it from
    // its new place.
    if (TweenPosition* const formerSlide = Get<TweenPosition>()) {
        formerSlide->SetEnabled(false);
    }
    Listen(TerrainManager::OnTerrainChanged, &FallingEffect::TerrainManager_OnTerrainChanged);
    Listen(TerrainManager::OnNeedlesLevelled, &FallingEffect::TerrainManager_OnNeedlesLevelled);
    Scheduler::CallMethodWithDelay(
        this, [this] { FallDown(true); }, 0);
}

void FallingEffect::TerrainManager_OnTerrainChanged(Vector3, float) { FallDown(false); }

void FallingEffect::FallDown(bool isOnStart) {
    constexpr float DEPTH = 10;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (!terrain || !IsActiveAndEnabled()) {
        return;
    }
    const Ground& ground = terrain->GetGround();
    // The nearest point, so that it doesn't creep to one side with every change.
    const int point = terrain->SurfaceIndex(Position().x + terrain->PointDistance() / 2);
    const Vector3 place = WithZ(ground.SurfacePoint(point), DEPTH);
    // Resting at height 100, it ignores ground at 120 and falls to ground at 80. The outermost
    // points are left alone.
    if (point < 2 || point >= ground.SurfaceCount() - 1 || (!isOnStart && place.y >= restingHeight)) {
        return;
    }
    const float slope = ground.SlopeAngle(point, 3);
    const float distance = Length(XY(place - GetTransform().LocalPosition()));
    // Also keeps a speed of 0 out of the division below; at 2500, a fall of 5000 takes 2 seconds.
    if (distance <= 1 || fallingSpeed <= 0) {
        Rest(place, slope);
        return;
    }
    TweenPosition* const slide = TweenPosition::SetPosition(Owner(), place, distance / fallingSpeed);
    slide->ignoreTimeScale = false;
    slide->OnFinished = [this, place, slope] { Rest(place, slope); };
}

void FallingEffect::Rest(Vector3 place, float slope) {
    restingHeight = place.y;
    GetTransform().SetLocalPosition(place);
    if (isNeedRotateToGroundNormale) {
        GetTransform().SetLocalAngle(slope);
    }
}
