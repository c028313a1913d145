/*
 * Drops an air strike marker and checks that its five bombs fall in a row around the place where
 * it came to rest.
 */
#include "Mark.h"
#include "WeaponType.h"
#include "game/weapons/FiringRange.h"

namespace {

class MarkTest : public FiringRange {};

TEST_F(MarkTest, LetsARowOfWeaponsFallOntoWhereItSettled) {
    Mark* const marker = dynamic_cast<Mark*>(Fire("AirStrike", 5, {0, GROUND + 500, 200}, -90, 1000));
    ASSERT_TRUE(marker);
    EXPECT_TRUE(Run(15));
    ASSERT_EQ(battle->explosions.size(), 5u);
    for (int i = 0; i < 5; ++i) {  // the higher ones come later, further to the left
        const DamageInfo& blow = battle->explosions[static_cast<size_t>(i)];
        // Blast 0 is due at 2 * 280 = 560, blast 2 at 0 and blast 4 at -560.
        EXPECT_NEAR(blow.position.x, static_cast<float>(2 - i) * 280, 60) << i;
        EXPECT_EQ(blow.weaponType, WeaponType::AirStrike);
        EXPECT_EQ(blow.ownerTank, owner);
    }
}

}  // namespace
