#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

#include "Application.h"
#include "Folders.h"
#include "GUIScreenManager.h"
#include "Resources.h"
#include "SplashScreen.h"
#include "StartGame.h"

namespace {

using RealClock = std::chrono::steady_clock;

double SecondsSince(RealClock::time_point start) {
    return std::chrono::duration<double>(RealClock::now() - start).count();
}

double OpenEmptyWindow(int width, int height) {
    const RealClock::time_point start = RealClock::now();
    GraphicsWindow window("Empty", width, height);
    window.Show();
    return SecondsSince(start);
}

// The menu is made behind the curtain, which opens behind the picture.
bool IsMenuInView() {
    const GUIScreenManager& screens = *GUIScreenManager::Instance();
    return screens.ActiveScreen() && !screens.switchScreen->control->IsShown();
}

double RunUntil(Application& application, const std::function<bool()>& isThere) {
    const RealClock::time_point start = RealClock::now();
    do {
        application.RunFrame();
    } while (!isThere());
    return SecondsSince(start);
}

// How many cores are busy while nothing happens.
double BusyCores(Application& application) {
    const std::clock_t before = std::clock();  // of all cores
    const double seconds = RunUntil(application, [start = RealClock::now()] { return SecondsSince(start) > 1; });
    return static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / seconds;
}

// What a player waits for: the picture of the start, beyond what an empty window takes, the button on it, and after his
// tap the menu. Promised: the picture within 300 ms, the others within 500 ms each, and while he looks at the picture
// at most one and a half `cores` are busy. Without a graphics card, half of it is the colouring of pixels; the small
// window shows what is left without that.
void OpeningTheGame(benchmark::State& state) {
    const int width = static_cast<int>(state.range(0)), height = static_cast<int>(state.range(1));
    OpenEmptyWindow(width, height);  // loads the graphics driver, for both
    Resources::UnloadAll();
    for (auto _ : state) {
        const double emptyWindow = OpenEmptyWindow(width, height);
        const RealClock::time_point start = RealClock::now();
        Application application({.title = "Start",
                                 .width = width,
                                 .height = height,
                                 .contentFolder = BuiltContentFolder(),
                                 .playerFolder = std::filesystem::temp_directory_path() / "bench-player"});
        StartGame();
        application.RunFrame();
        state.SetIterationTime(SecondsSince(start) - emptyWindow);

        const auto isButtonThere = [&] {
            const SplashScreen* const splash = application.GetWorld().FindFirst<SplashScreen>();
            return splash && splash->continueButton->IsActiveAndEnabled();
        };
        state.counters["button"] = RunUntil(application, isButtonThere);
        state.counters["cores"] = BusyCores(application);
        application.GetWorld().FindFirst<SplashScreen>()->continueButton->SimulateClick();
        state.counters["menu"] = RunUntil(application, IsMenuInView);
    }
}
BENCHMARK(OpeningTheGame)
    ->Args({1472, 828})
    ->Args({32, 18})
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);

}  // namespace
