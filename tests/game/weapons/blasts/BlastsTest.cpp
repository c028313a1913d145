#include "Tank.h"
#include "TerrainManager.h"
#include "game/weapons/FiringRange.h"

namespace {

class BlastsTest : public FiringRange {};

TEST_F(BlastsTest, ABlackHoleTearsAgainAndAgainAndDigsOnce) {
    float depths[2] = {};
    for (const int level : {1, 5}) {
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        int craters = 0;
        const auto count = [&](Vector3, float) { ++craters; };
        const Subscription listening = TerrainManager::OnTerrainChanged.Subscribe(count);
        Fire("Hyperblast", level, {0, GROUND + 400, 200}, -90, 1500);
        EXPECT_TRUE(Run(5));
        EXPECT_EQ(battle->explosions.size(), 3u);
        EXPECT_EQ(craters, 1);
        depths[level / 5] = GROUND - terrain->CurrentTerrain()->SurfaceAt(0).y;
    }
    EXPECT_GT(depths[0], 300);
    EXPECT_GT(depths[1], depths[0]);
}

// Whoever stands in the rainbow is hit ten times a second; nobody else ever is.
TEST_F(BlastsTest, ARainbowHurtsThoseWhoStandAtItsEnd) {
    Tank* const enemy = AddTank(0, true);
    AddTank(1500, true);
    for (const auto& [level, hits] : {std::pair(1, 6u), std::pair(6, 8u)}) {
        battle->hits.clear();
        Fire("RainbowBlast", level, {-1000, GROUND + 150, 200}, 0, 4000);
        EXPECT_TRUE(Run(5));
        EXPECT_EQ(battle->hits, std::vector<Tank*>(hits, enemy)) << "level " << level;
    }
    battle->hits.clear();
    Fire("RainbowBlast", 1, {-3000, GROUND + 400, 200}, -90, 4000);
    EXPECT_TRUE(Run(5));
    EXPECT_TRUE(battle->hits.empty());
}

}  // namespace
