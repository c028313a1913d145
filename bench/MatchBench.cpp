#include <benchmark/benchmark.h>

#include "Level.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "Screen.h"

namespace {

// Two computers fight without a picture. Promised: `speed`, the match's seconds in one of ours, is above 300.
void ComputersFight(benchmark::State& state) {
    Screen::SetSize(2208, 1242);
    World world;
    LevelManager& manager = OpenMenu(world);

    double seconds = 0;
    for (auto _ : state) {
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        manager.CreateLevel();
        world.Run(2 * STEP);
        Level& level = *manager.CurrentLevel();
        level.AddAi(*level.FirstTeamTanks().front());
        while (level.CurrentLevelState() != LevelState::Finish) {
            world.Step(STEP);
            seconds += STEP;
        }
        world.Run(1);  // until its result stands
        manager.ShowBackground();
    }
    state.counters["speed"] = benchmark::Counter(seconds, benchmark::Counter::kIsRate);
}
BENCHMARK(ComputersFight)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
