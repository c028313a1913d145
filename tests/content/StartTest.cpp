/*
 * Starts the game from its first scene and checks the way over the splash picture to the main
 * menu. Unlike tests that begin in the menu, these load the scene into the world themselves and
 * step it, so they can change windows or constants in between. A new world stands for a new start,
 * while CustomPrefs carry over from one to the next.
 */
#include "Constant.h"
#include "GUISplashLoader.h"
#include "Health.h"
#include "MainMenuScreen.h"
#include "SplashScreen.h"
#include "WholeGame.h"

namespace {

class StartTest : public WholeGame {
protected:
    SplashScreen* Splash() const { return world->FindFirst<SplashScreen>(); }
};

TEST_F(StartTest, EveryStartLeadsOverItsPictureToTheMenu) {
    CustomPrefs::SetInt("Battles", 3);
    CustomPrefs::SetString("lang", "en");
    for (int start = 0; start < 2; ++start) {
        // The second start gets a fresh world but the preferences that the first one left behind,
        // which is why the language is checked again.
        world.emplace();
        world->LoadScene("scenes/health");
        Run(0.3f);
        Tap(Splash()->continueButton);
        WaitFor<MainMenuScreen>();
        Run(0.5f);
        EXPECT_EQ(world->FindFirst<GUISplashLoader>(), nullptr);
        EXPECT_EQ(CustomPrefs::GetString("lang"), "en") << "the player's choice";
    }
}

TEST_F(StartTest, ThePictureCoversAnyWindowAndItsButtonFits) {
    world->LoadScene("scenes/health");
    Run(0.3f);
    // From 4:3 over 16:9 and 20:9 up to 32:9, and one very small window.
    for (const Vector2& window : {Vector2(1280, 720), {1600, 720}, {2560, 720}, {1024, 768}, {320, 240}}) {
        Screen::SetSize(static_cast<int>(window.x), static_cast<int>(window.y));
        Run(0.02f);
        // Extents are half of the size, hence the doubling. Half a pixel is allowed for rounding.
        const Vector3 half = world->FindFirst<GUISplashLoader>()->GetBounds().extents;
        EXPECT_GE(half.x * 2, window.x - 0.5f);
        EXPECT_GE(half.y * 2, window.y - 0.5f);
        const Bounds button = Splash()->continueButton->Get<SpriteBaseMesh>()->GetBounds();
        // The button's lowest edge has to lie above the bottom of the window, where the screen's y
        // is 0.
        EXPECT_GT(GUIManager::Instance()->guiCamera->WorldToScreen(button.Min()).y, 0) << window.x;
    }
}

// Which of the publisher's buttons there are.
TEST_F(StartTest, ThePublishersNoticeDependsOnWhereTheGameIsSold) {
    const struct {
        const char* channel;
        std::vector<std::string> buttons;
    } CASES[] = {
        {"none", {}},
        {"overseas", {}},
        {"oppo", {"Age", "Privacy", "Support", "MoreGames", "Exit"}},
        {"hw", {"Age", "Language", "Privacy", "Exit"}},
    };
    for (const auto& [channel, expected] : CASES) {
        world.emplace();
        world->LoadScene("scenes/health");
        // Set after the scene is loaded and before its first step, so that the notice already
        // starts with this channel.
        Constant::Instance()->isTest = false;
        Constant::Instance()->sChannel = channel;
        Run(0.1f);
        const Health* const notice = world->FindFirst<Health>();
        EXPECT_EQ(notice != nullptr, !expected.empty()) << channel;
        std::vector<std::string> buttons;
        if (notice) {
            // The names are collected in this order, so the expected lists above have to follow it
            // as well.
            for (const char* const name : {"Age", "Language", "Privacy", "Support", "MoreGames", "Exit"}) {
                if (world->Find(name)) {
                    buttons.emplace_back(name);
                }
            }
            // Where there is a notice, it has to be confirmed first. The splash screen is expected
            // in each case, with or without it.
            Tap(notice->continueButton);
        }
        EXPECT_EQ(buttons, expected) << channel;
        EXPECT_NE(Splash(), nullptr) << channel;
    }
}

}  // namespace
