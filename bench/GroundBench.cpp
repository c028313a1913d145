#include "Folders.h"
#include "GameManager.h"
#include "Measure.h"
#include "Physics.h"
#include "Random.h"
#include "TerrainManager.h"

namespace {

// All that a shell does to the ground, with mesh, collider, rim, mark and event, and a look at the new ground. The
// field has many craters already.
TEST(GroundBench, Crater) {
    Resources::SetFolder(BuiltContentFolder());
    World world;
    GameManager::services.battleCount = [] { return 20; };
    Clone(Resources::Load<SceneObject>("templates/managers/TerrainManager"));
    TerrainManager& manager = *TerrainManager::Instance();
    manager.CreateTerrain(BackgroundType::Canyon)->GetTransform().SetLocalPosition({-13800, 0, 250});
    world.Step(0.02f);

    constexpr int CRATERS = 600, CRATERS_AT_ONCE = 60;
    double time = 0;
    for (int count = 1; count <= CRATERS; ++count) {
        if (count % CRATERS_AT_ONCE == 0) {
            for (int i = 0; i < 20; ++i) {
                manager.DeleteInvisibleCraters();
                manager.IncreaseTerrain({Random::Range(-9000.0f, 9000.0f), 1600, 200}, 5);
            }
            world.Step(0.02f);
        }
        const float x = Random::Range(-9000.0f, 9000.0f);
        const Vector3 place(x, manager.CurrentTerrain()->SurfaceAt(x).y, 200);
        time += MillisecondsOf([&] {
            manager.DecreaseTerrain(place, 2.5f, DecalType::Explosion_1, 6, BezierPlatformType::MediumExplodeCrater, 0,
                                    false);
            EXPECT_TRUE(Physics::Raycast({x, 4000}, {0, -1}, 5000));
        });
    }
    ExpectTime("ms of a crater", time / CRATERS, 1);
}

}  // namespace
