#include "Emission.h"
#include "LoveStory.h"
#include "LuckyShot.h"
#include "WeaponLevels.h"
#include "YinYangDown.h"
#include "game/weapons/FiringRange.h"

namespace {

class SteeredTest : public FiringRange {
protected:
    void Drop(const std::string& name, int level, float x = 0, float angle = -80) {
        battle->explosions.clear();
        Fire(name, level, {x, GROUND + 600, 200}, angle, 2500);
    }
    // How far the halves of its hearts get before all have ended, stepped as in a match.
    Bounds DrawHearts() {
        constexpr float MATCH_STEP = 1.3f * STEP;
        Vector3 least(1e6f), most(-1e6f);
        for (float time = 0; time < 6 && !battle->weapons.empty(); time += STEP) {
            world.Step(STEP);
            StepWeapons(MATCH_STEP);
            for (WeaponGeneral* weapon : battle->weapons) {
                if (dynamic_cast<LoveStoryEmpty*>(weapon)) {
                    least = glm::min(least, weapon->Position());
                    most = glm::max(most, weapon->Position());
                }
            }
        }
        EXPECT_TRUE(battle->weapons.empty());
        return Bounds::FromMinMax(least, most);
    }
};

// Both halves come back to where the letter fell, on a slope as well.
TEST_F(SteeredTest, HeartsCloseAtEveryLevel) {
    const auto flat = [](float) { return GROUND; };
    const auto slope = [](float x) { return GROUND + 0.4f * x; };
    for (const int level : {1, 3, 4, 6}) {
        for (const bool isSlope : {false, true}) {
            isSlope ? Shape(slope) : Shape(flat);
            Drop("LoveStory", level);
            const Bounds heart = DrawHearts();
            EXPECT_GT(heart.Max().y, GROUND + 900) << level;
            EXPECT_EQ(battle->explosions.size(), level < 4 ? 4u : 6u) << level << (isSlope ? " on a slope" : "");
            for (const DamageInfo& blow : battle->explosions) {
                EXPECT_LT(std::abs(blow.position.x - heart.center.x), 60) << level;
            }
        }
    }
}

// Half a heart that leaves the field counts as well: the letter waits for no one.
TEST_F(SteeredTest, ALetterEndsWithoutItsChildren) {
    Drop("LoveStory", 1);
    while (battle->weapons.size() < 3) {
        ASSERT_FALSE(Run(STEP));
    }
    for (const Ref<WeaponGeneral>& weapon : battle->weapons) {
        if (dynamic_cast<LoveStoryEmpty*>(weapon.Get())) {
            weapon->SetIsNeedDestroy(true);
        }
    }
    EXPECT_TRUE(Run(4));
    EXPECT_EQ(battle->explosions.size(), 2u);  // of the second pair, which came all the same
}

// It loops in front of the enemy, from either side, and lands on it; without one it just falls.
TEST_F(SteeredTest, ADeadWeightLoopsBeforeAnEnemy) {
    Tank* const enemy = AddTank(1000, true);
    const struct {
        float x, angle;
        bool isHit;
    } cases[] = {{-2000, 40, true}, {4000, 140, true}, {3000, 60, false}};
    for (const auto& c : cases) {
        battle->hits.clear();
        Fire("DeadWeight", 1, {c.x, GROUND + 400, 200}, c.angle, 3800);
        EXPECT_TRUE(Run(10));
        EXPECT_EQ(battle->hits, c.isHit ? std::vector{enemy} : std::vector<Tank*>()) << c.x;
    }
}

TEST_F(SteeredTest, AnArrowEndsWithALargerBangExceptAtTheHighestLevel) {
    for (const auto& [level, bangs] : {std::pair(1, 6u), std::pair(3, 6u), std::pair(6, 5u)}) {
        Shape([](float) { return GROUND; });
        Drop("MagicArrow", level);
        EXPECT_TRUE(Run(5));
        EXPECT_EQ(battle->explosions.size(), bangs) << level;
        const TerrainBase& ground = *terrain->CurrentTerrain();
        const int middle = ground.SurfaceIndex(battle->explosions.front().position.x);
        EXPECT_EQ(ground.SurfacePoint(middle).y < GROUND - 50, level < 6) << level;
    }
}

// What it draws gives it its name, its type, and its one child.
TEST_F(SteeredTest, ALuckyShotBecomesWhatItDraws) {
    std::set<WeaponType> drawn;
    for (int i = 0; i < 20; ++i) {
        SceneObject* const object = SceneObject::Create("Shot");
        object->SetActive(false);
        object->Add<Emission>();
        object->Add<WeaponLevelUpgradeSettings>()->weaponLevelSettings.assign(6, {{{nullptr, 1}}, 0});
        LuckyShot* const shot = object->Add<LuckyShot>();
        shot->possibleWeapons = {WeaponType::BigShot, WeaponType::PlasmaBlast, WeaponType::Napalm};
        object->SetActive(true);
        shot->Arm(*owner, 3, "driver");
        shot->AfterInstantiateAction();
        const std::vector<Ref<WeaponGeneral>>& children = shot->Emission()->EmittedObjects;
        ASSERT_EQ(children.size(), 1u);
        EXPECT_EQ(shot->WeaponName(), children.front()->WeaponName());
        EXPECT_EQ(shot->weaponType, children.front()->weaponType);
        drawn.insert(shot->weaponType);
    }
    EXPECT_EQ(drawn.size(), 3u);
}

// No weapon of the catalogue flies like this: down into the ground, through a tank, and out again.
TEST_F(SteeredTest, AYinYangExplodesWhereItComesOutOfTheGround) {
    AddTank(0, true);
    SceneObject* const object =
        Clone(Resources::Load<SceneObject>("templates/weapons/Projectile"), &battle->GetTransform());
    object->Add<YinYangDown>()->terrainDestroyRadius = 2;
    Launch(object, 1, {-1000, GROUND + 400, 200}, 45, 5000);
    EXPECT_TRUE(Run(10));
    EXPECT_TRUE(battle->hits.empty());
    ASSERT_EQ(battle->explosions.size(), 1u);
    const Vector3 exit = battle->explosions.front().position;
    EXPECT_NEAR(exit.y, GROUND, 20);
    EXPECT_GT(exit.x, 2000);
}

}  // namespace
