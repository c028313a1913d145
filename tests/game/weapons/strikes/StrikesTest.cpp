/*
 * Plays the remaining strikes, a few special rules for each: how markers bounce, from which side
 * help comes, what the camera follows, how many weapons appear and when lights go out. Most tests
 * fire a template above the ground, step the battle and the world in turn, and read newWeapons or
 * explosions. Call does this up to the first called weapons, and LoopsToSee counts the effects
 * that are still burning. Several tests run more than one round on the same battle, so they clear
 * it or let it run empty in between.
 */
#include "AutoReturnToPoolEffect.h"
#include "Beacon.h"
#include "CloudsWrath.h"
#include "Emission.h"
#include "Flash.h"
#include "game/weapons/FiringRange.h"

namespace {

class StrikesTest : public FiringRange {
protected:
    // Dropped straight down; what it calls, in the step in which the first of them appears.
    std::vector<Ref<WeaponGeneral>> Call(const std::string& marker, int level, float x = 0) {
        Fire(marker, level, {x, GROUND + 500, 200}, -90, 1000);
        // Returns at once if newWeapons is still filled from before, and gives up with an empty
        // list after 500 steps.
        for (int step = 0; step < 500 && battle->newWeapons.empty(); ++step) {
            StepWeapons();
            world.Step(STEP);
        }
        return battle->newWeapons;
    }
    // Those that go on until somebody ends them.
    int LoopsToSee() const {
        const std::vector<Transform*> effects = terrain->CurrentTerrain()->effectsRoot->Children();
        return static_cast<int>(std::count_if(effects.begin(), effects.end(), [](Transform* effect) {
            const AutoReturnToPoolEffect* const life = effect->Get<AutoReturnToPoolEffect>();
            // An effect with isOnStart set ends on its own and isn't counted, nor is one that is
            // switched off or has no such component.
            return effect->Owner().IsActive() && life && !life->isOnStart;
        }));
    }
};

// The ground rises to the right, its normal points to 100 degrees.
TEST_F(StrikesTest, MarkersBounceOffSlopes) {
    Shape([](float x) { return GROUND + x * std::tan(10 * DEGREES_TO_RADIANS); });
    // On a slope of 10 degrees a flight at -45 is mirrored to 2 * 10 + 45 = 65, which is what the
    // bomb does. The air strike marker is expected 90 degrees below that, at -25.
    for (const auto& [name, expectedAngle] : {std::pair("AirStrike", -25), std::pair("SovietBomb", 65)}) {
        WeaponGeneral* const marker = Fire(name, 1, {0, GROUND + 400, 200}, -45, 4000);
        marker->MovementsPhysics()->weaponFlyType = WeaponFlyType::Direct;
        CollisionInfo contact;
        contact.IntersectionPoint = {300, GROUND + 50, 200};
        contact.Type = CollideObjectType::Terrain;
        StepWeapons();
        // The contact is handed over directly, so the result doesn't depend on where the flight
        // would have met the ground.
        marker->HandleCollision(contact);
        EXPECT_NEAR(marker->VelocityAngle(), expectedAngle, 1) << name;
    }
}

TEST_F(StrikesTest, OldFriendsNeverShootFromBeyondTheRightBorder) {
    const float border = terrain->CurrentTerrain()->rightBorder;
    // An angle below -90 leads to the left, so the shot comes from the right; above -90 it comes
    // from the left. The side changes between 3100 and 2900 before the border.
    EXPECT_LT(Call("ArtilerySupport", 1, border - 3100).front()->VelocityAngle(), -90);
    // The first shells have to be gone, or the second Call would return them instead of new ones.
    Run(10);
    EXPECT_GT(Call("ArtilerySupport", 1, border - 2900).front()->VelocityAngle(), -90);
}

TEST_F(StrikesTest, TheCameraFollowsOnlyTheFirstPear) {
    const std::vector<Ref<WeaponGeneral>> bombs = Call("SovietBomb", 1);
    ASSERT_EQ(bombs.size(), 3u);
    StepWeapons();
    StepWeapons();
    for (const WeaponGeneral* bomb : bombs) {
        // The list holds its own references, so the bombs can still be read here after StepWeapons
        // has changed newWeapons.
        EXPECT_EQ(bomb->mustNotCameraFollow, bomb->DivideNumber != 1);
    }
}

TEST_F(StrikesTest, ACloudHangsItsFamilyToBothSides) {
    CloudsWrathDevide* const cloud =
        dynamic_cast<CloudsWrathDevide*>(Fire("parts/CloudsWrathDevide", 1, {0, GROUND + 1400, 200}, -90, 100));
    // The middle comes first, then left and right in turn, 330 further out for each pair.
    const std::vector<float> places = {0, -330, 330, -660, 660};
    for (const size_t carried : {5u, 4u, 0u}) {
        // Four carried objects still give five weapons, none gives none. Zero has to come last,
        // because front() needs an object to be there when the next size is set.
        cloud->Emission()->EmittedObjects.resize(carried, cloud->Emission()->EmittedObjects.front());
        cloud->ActivationActivity();
        ASSERT_EQ(battle->newWeapons.size(), carried > 0 ? places.size() : 0);
        for (size_t i = 0; i < battle->newWeapons.size(); ++i) {
            EXPECT_NEAR(battle->newWeapons[i]->Position().x - cloud->Position().x, places[i], 1);
        }
        battle->newWeapons.clear();
    }
    EXPECT_TRUE(Run(5));
}

// It would open far below the ground.
TEST_F(StrikesTest, ACanisterOpensOnAHillThatIsInItsWay) {
    // At 4400 downwards the 1500 above the ground last about a third of a second.
    Fire("parts/NapalmStrikeDevide", 1, {0, GROUND + 1500, 200}, -85, 4400);
    EXPECT_TRUE(Run(5));
    EXPECT_EQ(battle->explosions.size(), 3u);
}

TEST_F(StrikesTest, AFlashStaysUntilItsLightHasComeAndTheLightsGoOutAfterIt) {
    Flash* const marker = dynamic_cast<Flash*>(Fire("Flash", 1, {0, GROUND + 500, 200}, -90, 1000));
    // The marker has to outlive its own split by about 0.8 seconds to wait for the light.
    marker->delayBeforeFocusRay = 2;  // it splits after 1.2
    auto& effects = marker->WeaponEffect()->weaponEffects;
    // Without the trail, the two flares set below are the only loops left to count. They have to
    // be in place before the first step.
    effects[WeaponEffectType::Trail] = nullptr;
    effects[WeaponEffectType::AdditionalEffect] = Resources::Load<SceneObject>("templates/effects/MarkFlare");
    effects[WeaponEffectType::SecondAdditionalEffect] = effects[WeaponEffectType::AdditionalEffect];
    EXPECT_TRUE(Run(4));
    EXPECT_EQ(battle->explosions.size(), 3u);
    // The weapons are gone by now, but both flares still burn; they need the further six seconds
    // to go out.
    EXPECT_EQ(LoopsToSee(), 2);
    world.Run(6);
    EXPECT_EQ(LoopsToSee(), 0);
}

TEST_F(StrikesTest, ALighthouseSendsARocketFromItsThirdLevelOn) {
    for (const auto& [level, expectedRockets] : {std::pair(2, 0), std::pair(3, 1)}) {
        Fire("Beacon", level, {0, GROUND + 500, 200}, -90, 1000);
        int rockets = 0;
        for (float time = 0; time < 3; time += STEP) {
            world.Step(STEP);
            // The rocket is told from the other weapons by its number 0. Counting between
            // world.Step and StepWeapons sees each new weapon once.
            rockets +=
                static_cast<int>(std::count_if(battle->newWeapons.begin(), battle->newWeapons.end(),
                                               [](const WeaponGeneral* weapon) { return weapon->DivideNumber == 0; }));
            StepWeapons();
        }
        EXPECT_EQ(rockets, expectedRockets) << "level " << level;
        EXPECT_TRUE(Run(10));
    }
}

TEST_F(StrikesTest, DronesTurnBackAtBothEndsOfTheirPatrol) {
    for (const auto& [level, width] : {std::pair(1, 900.0f), std::pair(2, 1100.0f)}) {
        const Ref<WeaponGeneral> drone = Fire("parts/BeaconEmpty", level, {0, GROUND + 5000, 200}, 0, 3000);
        float left = 0, right = 0;
        // Run returns true when nothing flies any more, and then the drone isn't read again. The
        // limit of 1000 steps ends a patrol that would go on.
        for (int step = 0; !Run(STEP) && step < 1000; ++step) {
            left = std::min(left, drone->Position().x);
            right = std::max(right, drone->Position().x);
        }
        // The patrol lies evenly around the start at 0: a width of 900 gives turns at -450 and
        // 450.
        EXPECT_NEAR(left, -width / 2, 30) << "level " << level;
        EXPECT_NEAR(right, width / 2, 30) << "level " << level;
    }
}

// From the side of its owner, in the middle of the mark.
TEST_F(StrikesTest, ABomberDropsItsBombsAroundTheMark) {
    for (const float ownerPlace : {-5000.0f, 5000.0f}) {
        owner->SetPosition({ownerPlace, GROUND, 240});
        battle->explosions.clear();
        Fire("PlaneBombing", 1, {0, GROUND + 400, 200}, -90, 1000);
        Run(8);  // the plane flies on
        // Takes the plane of the first round out of the battle, so it can't add bombs to the
        // second.
        battle->weapons.clear();
        ASSERT_GE(battle->explosions.size(), 3u);
        float sum = 0;
        for (const DamageInfo& blow : battle->explosions) {
            sum += blow.position.x;
        }
        // The mean place is checked and not single bombs, since they are spread along the flight
        // of the plane.
        EXPECT_NEAR(sum / static_cast<float>(battle->explosions.size()), 0, 900);
    }
}

}  // namespace
