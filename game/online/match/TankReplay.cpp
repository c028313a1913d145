#include "TankReplay.h"

#include "Tank.h"
#include "TerrainManager.h"
#include "TweenPosition.h"
#include "TweenRotation.h"

bool TankReplay::IsAtRest(const Tank& tank) {
    const TweenRotation* const tilt = tank.Get<TweenRotation>();
    const TweenPosition* const fall = tank.Get<TweenPosition>();
    return tank.MovingState() == MovingState::None && !tank.Engine()->IsFall() && !tank.IsFlyAfterExplode() &&
           !(tilt && tilt->IsRun()) && !(fall && fall->IsRun());
}

void TankReplay::Settle(Tank& tank) {
    if (tank.MovingState() != MovingState::None) {
        tank.ForceStop();
    }
    TweenRotation* const tilt = tank.Get<TweenRotation>();
    if (tilt && tilt->IsRun()) {
        tilt->SetEndStateImmediately();
        tilt->SetEnabled(false);
    }
}

void TankReplay::Place(Tank& tank, const Vector3& position, const Quaternion& rotation) {
    Settle(tank);
    tank.SetPosition(position);
    tank.GetTransform().SetRotation(rotation);
}

void TankReplay::BeginWay(const Tank& tank) { smoothedRoutIndices[&tank] = tank.Engine()->CurrentRoutIndex(); }

void TankReplay::SmoothWayTo(const Tank& tank, int routIndex) {
    TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const int end = std::clamp(routIndex, 1, terrain.GetGround().SurfaceCount());
    int& index = smoothedRoutIndices[&tank];
    while (index < end) {
        terrain.SmoothTerrainPoints(++index);
    }
    while (index > end) {
        terrain.SmoothTerrainPoints(index--);
    }
    if (terrain.SmoothTerrainMesh()) {
        tank.Engine()->LetNeighboursDown();
    }
}
