/*
 * Keeps a ground of its own and redraws its mesh after each change. SetGround comes first, as cuts
 * work on its points, and InitializeBackTerrain gives the limits for them.
 */
#include "BackTerrain.h"

#include "Random.h"
#include "SceneObject.h"
#include "SpriteMesh.h"
#include "TerrainBase.h"

COMPONENT(BackTerrain);

void BackTerrain::Describe(Fields& fields) { FIELDS(spriteScale); }

void BackTerrain::SetGround(const Ground& value) {
    ground = value;
    SpriteMesh& mesh = *Ref(Get<SpriteMesh>());
    // Triangles are set only here, so a cut has to keep the number of surface points.
    mesh.SetMeshTriangles(Triangulator::TriangulateTerrain(ground.SurfaceCount() - 1));
    TerrainBase::Show(ground, mesh, Vector2(spriteScale));
}

void BackTerrain::InitializeBackTerrain(float bottomLimitDestroy, float topLimitDestroy) {
    limits = {bottomLimitDestroy, topLimitDestroy};
}

void BackTerrain::CutBackTerrain(Vector3 positionInLocal, float radius, bool isIncreaseTerrain) {
    // Takes the points as evenly spaced from zero: with a step of 20, x = 125 picks point 6. A
    // radius of 40 then moves the centre 20 up and at most 20 sideways.
    const float step = ground.SurfacePoint(2).x - ground.SurfacePoint(1).x;
    const Vector2 nearest = ground.SurfacePoint(RoundToInt(positionInLocal.x / step));
    const Vector2 away(Random::Range(-0.5f, 0.5f), 0.5f);
    RecalculateCollider(WithZ(nearest + away * radius), radius, isIncreaseTerrain);
}

void BackTerrain::RecalculateCollider(Vector3 positionInLocal, float radius, bool isIncreaseTerrain) {
    if (isIncreaseTerrain) {
        ground.Raise(XY(positionInLocal), radius, limits);
    } else {
        ground.CutCrater(XY(positionInLocal), radius, limits);
    }
    TerrainBase::Show(ground, *Ref(Get<SpriteMesh>()), Vector2(spriteScale));
}
