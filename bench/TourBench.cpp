#include "GraphicsWindow.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "MenuTour.h"
#include "OpenMenu.h"

namespace {

// The longest frame after each screen and each popup is opened, and of a battle's start. The window is too small for
// the colouring of pixels to count.
TEST(TourBench, HaltsOfAllScreensAndPopups) {
    GraphicsWindow window(32, 18);
    World world;
    LevelManager& manager = OpenMenu(world);
    double longest = 0;
    const auto run = [&](std::string_view opened, float seconds) {
        double halt = 0;
        for (float time = 0; time < seconds; time += STEP) {
            halt = std::max(halt, MillisecondsOf([&] { world.Step(STEP); }));
        }
        EXPECT_LT(halt, 100) << opened;
        longest = std::max(longest, halt);
    };
    VisitMenus(run);
    MenuEvents::OnPlayButtonClick(manager.currentLevelType);
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    run("Battle", 10);
    Figure("ms of the longest halt", longest);
}

}  // namespace
