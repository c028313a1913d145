#include <benchmark/benchmark.h>

#include "GraphicsWindow.h"
#include "MenuEvents.h"
#include "MenuTour.h"
#include "OpenMenu.h"

namespace {

// Opens every screen and every popup, and a battle. Promised: `halt`, the longest frame, takes less than 100 ms. The
// label tells what it opened. The window is too small for the colouring of pixels to count.
void HaltsOfAllScreensAndPopups(benchmark::State& state) {
    GraphicsWindow window(32, 18);
    World world;
    LevelManager& manager = OpenMenu(world);
    double halt = 0;
    const auto run = [&](std::string_view opened, float seconds) {
        for (float time = 0; time < seconds; time += STEP) {
            const double start = MillisecondsOfThisCore();
            world.Step(STEP);
            const double length = MillisecondsOfThisCore() - start;
            if (length > halt) {
                halt = length;
                state.SetLabel(std::string(opened));
            }
        }
    };
    for (auto _ : state) {
        VisitMenus(run);
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        run("Battle", 10);
    }
    state.counters["halt"] = halt;
}
BENCHMARK(HaltsOfAllScreensAndPopups)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
