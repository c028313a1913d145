/*
 * Drops markers whose weapons are placed along the surface points of the ground, then checks where
 * the called weapons appear, in what order the blasts come and that everything ends. One marker is
 * put together by hand in Drop, the others come from templates through Fire. WaitForWeapons stops
 * as soon as newWeapons holds something, so a test can look at the weapons where they appeared;
 * Run then plays on and tells whether they are gone.
 */
#include "AugerStrike.h"
#include "Emission.h"
#include "WeaponActivation.h"
#include "WeaponLevels.h"
#include "WeaponType.h"
#include "Zapper.h"
#include "ZapperEmpty.h"
#include "game/weapons/FiringRange.h"

namespace {

class GeyserStrikeTest : public FiringRange {
protected:
    float XOf(int surfacePoint) const { return terrain->CurrentTerrain()->SurfacePoint(surfacePoint).x; }

    // A marker that calls so many bombs, dropped onto the step of the ground right of a surface point.
    void Drop(int surfacePoint, int level, int count) {
        SceneObject* const object = SceneObject::Create("Geysers", &battle->GetTransform());
        object->Add<MovementsPhysics>();
        WeaponLevelSettings settings;
        settings.weaponSpawnObjects = {
            {Resources::Load<SceneObject>("templates/weapons/parts/AirStrikeEmpty")->Get<WeaponGeneral>(), count}};
        // Six equal entries, one for each level, so the level of a case can change the spacing of
        // the row but not its count.
        object->Add<WeaponLevelUpgradeSettings>()->weaponLevelSettings.assign(6, settings);
        WeaponActivation* const contact = object->Add<WeaponActivation>();
        contact->activationType = WeaponActivationType::Collision;
        contact->actionType = WeaponActionType::FlagArea;
        contact->collideType = CollideObjectType::All;
        GeyserStrike* const strike = object->Add<GeyserStrike>();
        strike->weaponType = WeaponType::Vulcano;
        strike->actionType = WeaponActionType::FlagArea;
        strike->markDestroyDelay = 1;
        Launch(object, level, {XOf(surfacePoint) + 20, GROUND + 300, 200}, -90, 1000);
    }
    void WaitForWeapons() {
        // Gives up after 200 steps, so a marker that calls nothing fails the checks that follow
        // instead of hanging the test. The loop ends right after world.Step, before another
        // StepWeapons touches newWeapons.
        for (int steps = 0; steps < 200 && battle->newWeapons.empty(); ++steps) {
            StepWeapons();
            world.Step(STEP);
        }
    }
};

TEST_F(GeyserStrikeTest, SpacesItsWeaponsByThePointsOfTheGround) {
    struct Case {
        int centre, level, count;
        std::vector<int> numbers, points;
    };
    // The points are 20 apart at level 1, 8 at level 2 and 7 at level 6. In the last case seven
    // weapons around point 55 would begin at 55 - 3 * 20 = -5, which doesn't exist: number 1 is
    // left out and the others keep their numbers 2 to 7.
    const Case cases[] = {
        {100, 1, 5, {1, 2, 3, 4, 5}, {60, 80, 100, 120, 140}},
        {100, 2, 5, {1, 2, 3, 4, 5}, {84, 92, 100, 108, 116}},
        {100, 6, 5, {1, 2, 3, 4, 5}, {86, 93, 100, 107, 114}},
        {55, 1, 7, {2, 3, 4, 5, 6, 7}, {15, 35, 55, 75, 95, 115}},  // the row doesn't move for those beyond its end
    };
    for (const Case& strike : cases) {
        SCOPED_TRACE(testing::Message() << "over point " << strike.centre << " at level " << strike.level);
        Shape([](float) { return GROUND; });
        // The marker comes down just beyond point centre + 1, yet the row is expected around
        // centre itself.
        Drop(strike.centre + 1, strike.level, strike.count);
        WaitForWeapons();
        ASSERT_EQ(battle->newWeapons.size(), strike.points.size());
        for (size_t i = 0; i < strike.points.size(); ++i) {
            const WeaponGeneral& bomb = *battle->newWeapons[i];
            EXPECT_EQ(bomb.DivideNumber, strike.numbers[i]);
            EXPECT_NEAR(bomb.Position().x, XOf(strike.points[i]), 6);
            EXPECT_NEAR(bomb.Position().y, GROUND + 3500, 1);
        }
        EXPECT_TRUE(Run(20));
    }
}

TEST_F(GeyserStrikeTest, DrillsExplodeWhereTheyLeaveTheGroundOneAfterTheOther) {
    Shape([](float x) { return GROUND + 0.4f * x; });
    Fire("AugerStrike", 6, {0, GROUND + 500, 200}, -90, 1000);
    EXPECT_TRUE(Run(15));
    ASSERT_EQ(battle->explosions.size(), 7u);
    for (size_t i = 0; i < 7; ++i) {
        const Vector3 place = battle->explosions[i].position;
        // The first blast has no predecessor, so i == 0 has to be tested before i - 1 is used.
        // Growing x in the order of the list means that the drills go off from left to right.
        EXPECT_TRUE(i == 0 || place.x > battle->explosions[i - 1].position.x) << i;
        EXPECT_NEAR(place.y, GROUND + 0.4f * place.x, 300) << i;  // its neighbour has left a crater
    }
}

TEST_F(GeyserStrikeTest, AVolcanoEruptsOnceAndIsGone) {
    Fire("Vulcano", 1, {0, GROUND + 500, 200}, -90, 1000);
    EXPECT_TRUE(Run(15));
    EXPECT_EQ(battle->explosions.size(), 5u);
}

TEST_F(GeyserStrikeTest, ARepairZoneStaysWithItsTank) {
    Fire("RepairZone", 1, {0, GROUND + 500, 200}, 45, 5000);
    WaitForWeapons();
    ASSERT_EQ(battle->newWeapons.size(), 1u);
    // The marker was thrown far away at 45 degrees; the zone has to appear at the owner all the
    // same.
    EXPECT_NEAR(battle->newWeapons.front()->Position().x, owner->Position().x, 60);
    EXPECT_TRUE(Run(10));
}

TEST_F(GeyserStrikeTest, AZapperServesFromBothOfItsPosts) {
    Fire("Zapper", 1, {0, GROUND + 300, 200}, -90, 1000)->Emission()->delayDivide = 0;
    WaitForWeapons();
    ASSERT_EQ(battle->newWeapons.size(), 2u);
    for (const WeaponGeneral* weapon : battle->newWeapons) {
        // A cast to a reference throws if the weapon is of another type, which fails the test.
        const ZapperEmpty& ball = *dynamic_cast<const ZapperEmpty*>(weapon);
        const bool isFirst = ball.DivideNumber == 1;
        EXPECT_EQ(ball.IsMoveLeft, isFirst);
        const float leftPost = XOf(ball.LeftBorderIndex), rightPost = XOf(ball.RightBorderIndex);
        EXPECT_GT(rightPost - leftPost, 1500);
        EXPECT_NEAR((leftPost + rightPost) / 2, 0, 60);
        // With posts at -800 and 800, number 1 starts at 700 and moves left, the other starts at
        // -700 and moves right.
        EXPECT_NEAR(ball.Position().x, isFirst ? rightPost - 100 : leftPost + 100, 1);
    }
    EXPECT_TRUE(Run(30));
    world.Run(0.1f);
    // The borders hang below the terrain and not below the balls, so the end of the weapons alone
    // doesn't prove that they are gone.
    EXPECT_EQ(terrain->CurrentTerrain()->Owner().GetAllInChildren<ZapperBorder>().size(), 0u);
}

}  // namespace
