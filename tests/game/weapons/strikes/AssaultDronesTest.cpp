/*
 * Calls drones with a marker shot and follows them by type through the battle's weapons, as they
 * appear only after some steps. Find is asked again after each step, since the list changes while
 * the battle runs. The explosions then show how wide the ground was swept and whether the drone
 * itself blew up.
 */
#include "AssaultDrones.h"
#include "game/weapons/FiringRange.h"

namespace {

class AssaultDronesTest : public FiringRange {
protected:
    // Gives the first weapon that is a T or derived from it, or null if there is none.
    template <class T>
    T* Find() const {
        for (WeaponGeneral* weapon : battle->weapons) {
            if (T* const found = dynamic_cast<T*>(weapon)) {
                return found;
            }
        }
        return nullptr;
    }
};

// The others fly off, the well-trained ones dive.
TEST_F(AssaultDronesTest, SweepTheGroundAndLeave) {
    for (const int level : {1, 5}) {
        battle->explosions.clear();
        Fire("AssaultDrones", level, {0, GROUND + 300, 200}, -90, 1000);
        AssaultDronesFirstDevide* drone = nullptr;
        // Waits for the gun, but at most 500 steps. The drone is looked up after each step, so it
        // belongs to the same moment as the gun.
        for (int i = 0; i < 500 && !Find<AssaultDronesInBarrel>(); ++i) {
            Run(STEP);
            drone = Find<AssaultDronesFirstDevide>();
        }
        ASSERT_TRUE(drone);
        EXPECT_FALSE(Find<AssaultDrones>()) << "the marker has done its work";
        // Read now, because the long run below may end the drone.
        const float height = drone->Position().y;
        EXPECT_GT(height, GROUND + 700);
        EXPECT_TRUE(Run(20));
        ASSERT_GE(battle->explosions.size(), 10u);
        float left = 0, right = 0;
        for (const DamageInfo& blow : battle->explosions) {
            left = std::min(left, blow.position.x);
            right = std::max(right, blow.position.x);
        }
        EXPECT_GT(right - left, 600) << "level " << level;
        const float last = battle->explosions.back().radius;
        // Only at level 5 may the last explosion have a radius above 500.
        EXPECT_EQ(last > 500, level == 5) << "the blast of the drone itself";
    }
}

// At the end of the field only the gun may be beyond it.
TEST_F(AssaultDronesTest, LeaveWithoutTheirGun) {
    Fire("AssaultDrones", 1, {0, GROUND + 300, 200}, -90, 1000);
    while (!Find<AssaultDronesInBarrel>()) {
        ASSERT_FALSE(Run(STEP));
    }
    Find<AssaultDronesInBarrel>()->SetIsNeedDestroy(true);
    EXPECT_TRUE(Run(20));
}

}  // namespace
