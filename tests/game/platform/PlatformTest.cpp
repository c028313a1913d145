/*
 * Checks the publisher's own text file, with its keys and two languages, and the reward for a
 * video. The texts are written to a temporary folder before the manager is fetched, so that it
 * finds them there.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "AdvertisingManager.h"
#include "LocalizationManager.h"
#include "Log.h"
#include "Preferences.h"
#include "Resources.h"
#include "TemporaryFolder.h"

TEST(PlatformTest, ThePublishersTextsFollowTheirOwnLanguage) {
    World world;
    const TemporaryFolder folder;
    std::filesystem::create_directories(folder / "My");
    // A line holds the key, the Chinese and the English text. For the repeated exit the first line
    // wins and the second is logged; half has no English text and gives an empty one.
    std::ofstream(folder / "My/lang.txt") << "exit=退出=Exit\nexit=出口=Way out\nhalf=半\n";
    Resources::SetFolder(folder);
    LogCapture log;
    LocalizationManager& texts = LocalizationManager::GetInstance();

    EXPECT_TRUE(log.Mentions("exit is there twice"));
    EXPECT_EQ(Preferences::GetText("lang"), "zh");
    EXPECT_EQ(texts.GetValue("exit"), "退出");
    texts.setLang("en");
    EXPECT_EQ(texts.GetValue("exit"), "Exit");
    EXPECT_EQ(texts.GetValue("half"), "");
}

TEST(PlatformTest, VideosGrantTheirReward) {
    World world;
    bool isGranted = false;
    AdvertisingManager::Instance()->ShowVideo([&](bool result) { isGranted = result; });
    // A caller may pass an empty callback, so it must not be called unchecked.
    AdvertisingManager::Instance()->ShowVideo({});
    EXPECT_TRUE(isGranted);
}
