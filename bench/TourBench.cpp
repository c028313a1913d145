#include <thread>

#include "GraphicsWindow.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "MenuTour.h"
#include "OpenMenu.h"
#include "TerrainManager.h"

namespace {

// The longest frame after each screen and each popup is opened, and each battle begun and left. The window is too small
// for the colouring of pixels to count.
TEST(TourBench, HaltsOfAllScreensAndPopups) {
    GraphicsWindow window(32, 18);
    World world;
    LevelManager& manager = OpenMenu(world);
    // As long as a display shows one: its pictures are read while the curtain closes.
    constexpr std::chrono::milliseconds FRAME(15);
    double longest = 0;
    const auto run = [&](std::string_view opened, float seconds, std::chrono::milliseconds pause = {}) {
        double halt = 0;
        for (float time = 0; time < seconds; time += STEP) {
            halt = std::max(halt, MillisecondsOf([&] { world.Step(STEP); }));
            std::this_thread::sleep_for(pause);
        }
        EXPECT_LT(halt, 100) << opened;
        longest = std::max(longest, halt);
    };
    VisitMenus(run);
    for (const BackgroundType landscape : {BackgroundType::Canyon, BackgroundType::Chinatown, BackgroundType::Port}) {
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        TerrainManager::Instance()->SetCurrentBackgroundType(landscape);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        run(EnumToText(landscape), 4, FRAME);
        GameManager::Instance()->SetCurrentGameState(GameState::Menu);
        run("Menu", 2, FRAME);
    }
    Figure("ms of the longest halt", longest);
}

}  // namespace
