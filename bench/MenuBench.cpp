#include <benchmark/benchmark.h>

#include <set>

#include "GUIManager.h"
#include "GraphicsWindow.h"
#include "Input.h"
#include "MainMenuScreen.h"
#include "OpenMenu.h"
#include "TankCarousel.h"

namespace {

// A frame of the menu while a finger leafs through all sixteen tanks: under 4 ms of one core without the graphics
// driver, so that they follow it at full frame rate on a phone, too.
void FramesOfLeafingThroughTheTanks(benchmark::State& state) {
    GraphicsWindow window(32, 18);
    World world;
    OpenMenu(world);
    auto& menu = dynamic_cast<MainMenuScreen&>(*GUIManager::ActiveScreen());
    menu.selection.levelType = LevelType::VsAILevel;
    menu.ChangeStateForward(MainMenuState::SelectTank);
    for (int frame = 0; frame < 100; ++frame) {
        world.Step(STEP);
    }
    const auto& tanks = *menu.Owner().GetInChildren<TankCarousel>();
    const Vector2 middle = XY(GUIManager::Instance()->guiCamera->WorldToScreen(tanks.scrollUIItem->Position()));
    // From one end of the list to the other and back, in strokes.
    constexpr int STROKE = 20;
    int frame = 0;
    std::set<TankType> seen;
    for (auto _ : state) {
        const bool isForward = frame / (16 * STROKE) % 2 == 0;
        const float way = static_cast<float>(frame % STROKE - STROKE / 2) * (isForward ? -0.5f : 0.5f);
        Input::BeginFrame(STEP);
        if (frame % STROKE == 0) {
            Input::Press(0, middle + Vector2(way, 0));
        } else if (frame % STROKE == STROKE - 1) {
            Input::Release(0, middle + Vector2(way, 0));
        } else {
            Input::Move(0, middle + Vector2(way, 0));
        }
        world.Step(STEP);
        ++frame;
        seen.insert(menu.selection.centredTank);
    }
    state.counters["tanks"] = static_cast<double>(seen.size());
}
BENCHMARK(FramesOfLeafingThroughTheTanks)->Unit(benchmark::kMillisecond)->Iterations(3000);

// Promised: 11 ms on 8 cores without a graphics card, which is 88 ms of processor time.
void PicturesOfTheMenu(benchmark::State& state) {
    GraphicsWindow window(1472, 828);
    World world;
    OpenMenu(world);
    world.Run(1);
    for (auto _ : state) {
        world.Step(STEP);
    }
}
BENCHMARK(PicturesOfTheMenu)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(500);

}  // namespace
