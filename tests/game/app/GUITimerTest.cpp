/*
 * Checks that a countdown announces each whole second once, down to zero, and then stops.
 */
#include "GUITimer.h"

#include <gtest/gtest.h>

TEST(GUITimerTest, TellsTheSecondsThatAPlayerReads) {
    GUITimer timer;
    std::vector<int> shown;
    const Subscription listening = timer.OnTimerChanged.Subscribe([&](int seconds) { shown.push_back(seconds); });
    timer.InitializeTimer(3, true);
    // Twelve steps of 0.4 make 4.8 seconds, so several come after the end and must announce
    // nothing.
    for (int i = 0; i < 12; ++i) {
        timer.UpdateTimer(0.4f);
    }
    EXPECT_EQ(shown, (std::vector{3, 2, 1, 0}));
    EXPECT_FALSE(timer.IsTimerActive());
}
