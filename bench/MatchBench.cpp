/*
 * Lets ten battles run to their end without a window, and divides this thread's time by the game
 * time that was fought, so that long and short battles give comparable figures.
 */
#include "Level.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "Screen.h"

namespace {

// Without a picture.
TEST(MatchBench, ComputersFight) {
    Screen::SetSize(2208, 1242);
    World world;
    LevelManager& manager = OpenMenu(world);

    constexpr int BATTLES = 10;
    double seconds = 0;
    const double start = ThreadMilliseconds();
    for (int i = 0; i < BATTLES; ++i) {
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        manager.CreateLevel();
        world.Run(2 * STEP);
        Level& level = *manager.CurrentLevel();
        level.AddAi(*level.FirstTeamTanks().front());
        while (level.CurrentLevelState() != LevelState::Finish) {
            world.Step(STEP);
            // Only steps of the fight add to the divisor, while the clock also covers creating the
            // level and showing the result.
            seconds += STEP;
        }
        world.Run(1);  // until its result stands
        manager.ShowBackground();
    }
    ExpectTime("ms for a second of a match", (ThreadMilliseconds() - start) / seconds, 3);
}

}  // namespace
