/*
 * Checks which start picture is picked for a screen: an upright screen gets the same picture as
 * that screen turned on its side, and without pictures the answer is null.
 */
#include <gtest/gtest.h>

#include "KxSplashManager.h"

TEST(SplashTest, TheNearestPictureIsTaken) {
    const std::vector<SplashInfo> infos{{"wide", 1920, 1080}, {"small", 1080, 540}, {"wider", 2160, 1080}};
    const struct {
        Vector2 screen;
        const char* expected;
    } CASES[] = {
        {{2160, 1080}, "wider"}, {{1080, 2160}, "wider"}, {{1000, 500}, "small"},
        {{2340, 1080}, "small"}, {{1900, 1080}, "wide"},
    };
    for (const auto& [screen, expected] : CASES) {
        EXPECT_EQ(KxSplashManager::GetBestFitSplashScreen(screen, infos)->splashName, expected) << screen.x;
    }
    EXPECT_EQ(KxSplashManager::GetBestFitSplashScreen({1, 1}, {}), nullptr);
}
