/*
 * Puts a tank into a pose known from outside and repeats the smoothing of the ground along its
 * way. BeginWay notes where the tank stands and how far it can get; IsOnWay and SmoothWayTo then
 * work from that note, and SmoothWayTo moves its index on, so the next call continues there.
 */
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
        // The tilt jumps to its end before the tween is switched off, otherwise the tank would
        // stay half tilted.
        tilt->SetEndStateImmediately();
        tilt->SetEnabled(false);
    }
}

void TankReplay::Place(Tank& tank, const Vector3& position, const Quaternion& rotation) {
    // Goes first, because ending a tilt sets a rotation of its own that would overwrite the given
    // one.
    Settle(tank);
    tank.SetPosition(position);
    tank.GetTransform().SetRotation(rotation);
}

void TankReplay::BeginWay(const Tank& tank) {
    const TankEngine& engine = *tank.Engine();
    const float x = tank.Position().x;
    ways[&tank] = {engine.CurrentRoutIndex(), x - engine.PossibleRouteLeftDestination(),
                   x + engine.PossibleRouteRightDestination()};
}

bool TankReplay::IsOnWay(const Tank& tank, Vector3 position) const {
    constexpr float LENGTH = 700, HEIGHT = 300;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const int index = terrain.SurfaceIndex(position.x);
    const float ground = std::max(terrain.SurfacePoint(index).y, terrain.SurfacePoint(index + 1).y);
    const auto way = ways.find(&tank);
    // With x 1000 and 200 possible to the left, left is 800, so places above 100 still count.
    return way != ways.end() && position.x > way->second.left - LENGTH && position.x < way->second.right + LENGTH &&
           position.y < ground + HEIGHT;
}

void TankReplay::SmoothWayTo(const Tank& tank, int routIndex) {
    TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const int end = std::clamp(routIndex, 1, terrain.GetGround().SurfaceCount());
    int& index = ways[&tank].smoothedRoutIndex;
    // From 5 to 8 this smooths 6, 7, 8; the way back smooths 8, 7, 6, the same points in reverse.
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
