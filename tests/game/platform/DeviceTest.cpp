/*
 * Checks that vibration, the network watcher and the visibility callback follow saved preferences,
 * a forced network state and a scripted phone. ScriptedLibrary keeps outgoing native calls as text
 * and stores the callbacks, which a test calls to play a message from the phone.
 */
#include <gtest/gtest.h>

#include "CustomPrefs.h"
#include "Folders.h"
#include "KxActivity.h"
#include "KxInternetReachabilityManager.h"
#include "KxVibrationSettings.h"
#include "ScriptedLibrary.h"
#include "VibrationManager.h"
#include "WebRequest.h"

TEST(DeviceTest, APhoneVibratesOnlyWhenBothSwitchesAreOn) {
    Resources::SetFolder(ProjectFolder() / "content");
    ScriptedLibrary library;
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    EXPECT_EQ(library.calls, std::vector<std::string>{"KxVibrationManagerPlayVibration(35, 200, false)"});

    VibrationManager::PlayVibration(VibrationType::None);
    // One switch is off at a time while the other stays on, which shows that either of them is
    // enough to silence the phone.
    for (const char* const key : {"vibration_enabled", "Vibration"}) {
        CustomPrefs::SetBool(key, false);
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
        CustomPrefs::SetBool(key, true);
    }
    // Without its preset Pop has nothing to play. The count below stays at the one call made at
    // the start.
    std::erase_if(KxVibrationSettings::Instance()->vibrationSettingsList,
                  [](const AndroidVibrationPreset& preset) { return preset.type == VibrationType::Pop; });
    VibrationManager::PlayVibration(VibrationType::Pop);
    EXPECT_EQ(library.calls.size(), 1);
}

TEST(DeviceTest, TheNetworkIsWatchedWhileTheGameStandsStill) {
    World world;
    // A wait measured in scaled time would not end at zero, yet the change must still be heard.
    world.timeScale = 0;
    std::vector<bool> heard;
    const Subscription listening = KxInternetReachabilityManager::OnInternetReachabilityChanged.Subscribe(
        [&](bool isReachable) { heard.push_back(isReachable); });
    WebRequest::SetNetworkReachable(false);
    // The watcher starts while the network is off, so false is its first report although the
    // network is back by the time of the step.
    KxInternetReachabilityManager::Instance();
    WebRequest::SetNetworkReachable(true);
    world.Step(0.3f);
    EXPECT_EQ(heard, std::vector<bool>{false});
    world.Run(3);
    // Nothing changes during this second run, so it must not repeat the true.
    world.Run(3);
    EXPECT_EQ(heard, (std::vector<bool>{false, true}));
    // Takes the forced state away again, which would otherwise reach into later tests.
    WebRequest::SetNetworkReachable(std::nullopt);
}

TEST(DeviceTest, ThePhoneIsAskedOnceToTellWhetherTheGameIsVisible) {
    ScriptedLibrary library;
    std::vector<bool> heard;
    World world;
    const auto hear = [&](bool isVisible) { heard.push_back(isVisible); };
    const Subscription one = KxActivity::OnChangeVisibleState().Subscribe(hear);
    const Subscription other = KxActivity::OnChangeVisibleState().Subscribe(hear);
    // Two subscribers share one registration with the phone, and the single message below reaches
    // both.
    ASSERT_EQ(library.calls, std::vector<std::string>{"KxActivitySetCallbackChangeVisibleState(callback)"});
    library.callbacks["KxActivitySetCallbackChangeVisibleState"].front()({false});
    EXPECT_EQ(heard, (std::vector<bool>{false, false}));
}
