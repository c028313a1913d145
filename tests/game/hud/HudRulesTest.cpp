/*
 * Checks which set of controls the HUD shows, as a table of situations put through one pure
 * function call each.
 */
#include "HudRules.h"

#include <gtest/gtest.h>

namespace {

TEST(HudRulesTest, EachMomentOfAMatchHasItsControls) {
    using enum HudElementsState;
    // The team in the state's name does not decide whose controls appear; isPlayersTurn does, so
    // one targeting state serves for both sides.
    constexpr LevelState AIMING = LevelState::SecondTeamTargeting;
    struct Case {
        HudSituation situation;  // level, alive, player's turn, driving, ready, visible
        HudElementsState expected;
    };
    // Fields left out of a row keep their defaults. The second and third rows differ in the last
    // flag, so a situation that doesn't mention it has to count as visible.
    for (const Case& c : {Case{{LevelState::Prepare, true}, Prepare},
                          {{AIMING, true, true}, PlayerTankTargetingVisible},
                          {{AIMING, true, true, false, false, false}, PlayerTankTargetingInvisible},
                          {{AIMING, true, true, true}, PlayerTankMove},
                          {{AIMING, true, true, true, true}, PlayerTankShoot},
                          {{AIMING, true, false}, EnemyTargeting},
                          {{AIMING, false, true}, None},
                          {{LevelState::FirstTeamShoot, true, true}, PlayerTankShoot},
                          {{LevelState::FirstTeamShoot, true, false}, EnemyShoot},
                          {{LevelState::EffectDelay, true, true}, EnemyShoot}}) {
        EXPECT_EQ(HudStateOf(c.situation, EnemyShoot), c.expected)
            << static_cast<int>(c.situation.level) << ", " << c.situation.isPlayersTurn;
    }
}

}  // namespace
