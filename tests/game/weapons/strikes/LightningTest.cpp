/*
 * Lets a lightning marker call its bolts and checks their places, their rhythm and the tanks that
 * the blast of a single bolt marks. Strike plays a marker to its end and records each bolt with
 * its number and time, and the first two tests judge that record.
 */
#include "Lightning.h"
#include "game/weapons/FiringRange.h"

namespace {

class LightningTest : public FiringRange {
protected:
    struct Bolt {
        int number;
        float time, x;
    };
    // Until the marker has ended.
    std::vector<Bolt> Strike(float x) {
        std::vector<Bolt> bolts;
        const Ref<WeaponGeneral> marker = Fire("Lightning", 6, {x, GROUND + 300, 200}, -90, 1000);
        // The reference turns false once the marker is destroyed, which ends the loop; 20 seconds
        // are the limit if that doesn't happen.
        for (float time = 0; marker && time < 20; time += STEP) {
            world.Step(STEP);
            for (const WeaponGeneral* bolt : battle->newWeapons) {
                bolts.push_back({bolt->DivideNumber, time, bolt->Position().x});
                EXPECT_NEAR(bolt->Position().y, GROUND, 1);
            }
            // Comes after the new bolts were read: it takes them out of newWeapons, so none is
            // recorded twice.
            StepWeapons();
        }
        EXPECT_FALSE(marker);
        EXPECT_TRUE(Run(5));
        return bolts;
    }
    static constexpr float REACH = 15 * 48;
    static constexpr float INTERVAL = 0.28f + STEP;  // it goes on in the next frame
};

TEST_F(LightningTest, StrikesNearItsMarkerOneAfterTheOther) {
    const std::vector<Bolt> bolts = Strike(0);
    ASSERT_EQ(bolts.size(), 6u);
    for (size_t i = 0; i < bolts.size(); ++i) {
        EXPECT_EQ(bolts[i].number, static_cast<int>(i) + 1);
        EXPECT_NEAR(bolts[i].x, 0, REACH);
        // The fourth bolt, with i = 3, is due 3 * 0.28 seconds and three frames after the first.
        EXPECT_NEAR(bolts[i].time - bolts[0].time, INTERVAL * static_cast<float>(i), 3 * STEP);
    }
    EXPECT_EQ(battle->explosions.size(), 6u);
}

// Some would strike beyond the end of the ground; the others keep their turn.
TEST_F(LightningTest, LeavesOutWhatWouldStrikeBeyondTheGround) {
    const std::vector<Bolt> bolts = Strike(terrain->CurrentTerrain()->SurfacePoint(3).x);
    // The first bolt is needed as the start of the clock below, and fewer than six show that some
    // were left out.
    ASSERT_GT(bolts.size(), 0u);
    ASSERT_LT(bolts.size(), 6u);
    for (const Bolt& bolt : bolts) {
        // Counts by number and not by place in the list: if number 2 is followed by number 5,
        // three intervals have to lie between them.
        EXPECT_NEAR(bolt.time - bolts[0].time, INTERVAL * static_cast<float>(bolt.number - bolts[0].number), 3 * STEP);
    }
}

TEST_F(LightningTest, ShowsWhichTanksItReaches) {
    AddTank(300);
    AddTank(700);
    AddTank(-100)->SetHealthPoints(0);
    WeaponGeneral* const bolt = Fire("parts/LightningRay", 1, {0, GROUND, 200}, 0, 0);
    const SceneObject* const spark = bolt->WeaponEffect()->weaponEffects[WeaponEffectType::OnExplosion];
    // Removed before the blast, so that the effects found below come from the explosion alone.
    bolt->WeaponEffect()->weaponEffects.erase(WeaponEffectType::OnActivate);
    ASSERT_TRUE(spark);
    bolt->WeaponDamage()->Explode(true, true);
    std::vector<float> places;
    for (Transform* effect : terrain->CurrentTerrain()->effectsRoot->Children()) {
        places.push_back(effect->Position().x);
    }
    // The tank at 700 is out of reach and the one at -100 has no health left, so just one spark
    // appears, at 300.
    EXPECT_EQ(places, std::vector<float>{300});
}

}  // namespace
