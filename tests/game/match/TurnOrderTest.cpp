/*
 * Checks the order of a match as a table: a state and an event give the next state. A turn goes
 * from targeting to shooting, then through EffectDelay and BonusTime to the other side. The last
 * turn is remembered because those two states don't tell whose turn comes next.
 */
#include "TurnOrder.h"

#include <gtest/gtest.h>

#include "EnumNames.h"

namespace {

using enum LevelState;
using enum TurnEvent;

TEST(TurnOrderTest, EachSideHasItsTurn) {
    struct Case {
        TurnOrder order;  // the state, whether it still waits, the last turn
        TurnEvent event;
        LevelState next;
    };
    // A turn that ends without a shot passes straight to the other side, without EffectDelay and
    // BonusTime. In the second row no last turn is given, and the first team begins.
    for (const Case& c : {Case{{Prepare}, TeamsShown, BonusTime},
                          {{BonusTime}, TurnOver, FirstTeamTargeting},
                          {{FirstTeamTargeting, false, FirstTeamTargeting}, Fired, FirstTeamShoot},
                          {{FirstTeamShoot, false, FirstTeamTargeting}, ShotOver, EffectDelay},
                          {{EffectDelay, false, FirstTeamTargeting}, PauseOver, BonusTime},
                          {{BonusTime, false, FirstTeamTargeting}, TurnOver, SecondTeamTargeting},
                          {{SecondTeamTargeting, false, SecondTeamTargeting}, Fired, SecondTeamShoot},
                          {{SecondTeamTargeting, false, SecondTeamTargeting}, TurnOver, FirstTeamTargeting},
                          // After a shot that took both sides, when the first and when the second one is there again.
                          {{EffectDelay, true, FirstTeamTargeting}, SideReplaced, BonusTime},
                          {{BonusTime, true, FirstTeamTargeting}, SideReplaced, BonusTime},
                          // What goes on isn't disturbed.
                          {{EffectDelay, false, FirstTeamTargeting}, SideReplaced, EffectDelay},
                          {{SecondTeamTargeting, false, SecondTeamTargeting}, SideReplaced, SecondTeamTargeting}}) {
        // After is asked of a fresh order in each row, so no row depends on the one before it.
        EXPECT_EQ(c.order.After(c.event), c.next) << EnumToText(c.order.state) << ", " << EnumToText(c.event);
    }
}

// A newcomer on the side that isn't in turn changes nothing; one on the side in turn sets
// isWaiting, which lets a later SideReplaced lead to BonusTime.
TEST(TurnOrderTest, WhoeverReplacesThoseInTurnBeginsItAnew) {
    TurnOrder order{SecondTeamTargeting, false, SecondTeamTargeting};
    order.Join(FirstTeamTargeting);
    EXPECT_FALSE(order.isWaiting);
    order.Join(SecondTeamTargeting);
    EXPECT_TRUE(order.isWaiting);
}

}  // namespace
