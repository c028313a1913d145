#include <benchmark/benchmark.h>

#include "CharacterManager.h"
#include "DrawSystem.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "GraphicsWindow.h"
#include "Level.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "Tank.h"
#include "WeaponType.h"

namespace {

Level& OpenBattle(World& world) {
    LevelManager& manager = OpenMenu(world);
    MenuEvents::OnPlayButtonClick(manager.currentLevelType);
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    while (!manager.CurrentLevel() || GUIScreenManager::Instance()->VersusScreen()) {
        world.Step(STEP);
    }
    return *manager.CurrentLevel();
}

// Lets the turns pass until something flies, burns or explodes. Nobody dies, so that it goes on.
void WaitForShot(World& world, Level& level) {
    world.System<DrawSystem>().isDrawing = false;
    while (level.IsTargeting()) {
        for (Tank* tank : level.Tanks()) {
            tank->ChangeForciblyHealthPoints(tank->MaxHealthPoints());
        }
        if (level.CurrentLevelState() == level.PlayerTargetingState()) {
            level.PlayerTank()->ChangeWeapon(CharacterManager::Instance()->WeaponByType(WeaponType::Napalm), 0);
            level.OnDragWeapon(0.7f, 45);
            level.PlayerTank()->SetIsReadyForShot(true);
            level.Fire();
        }
        world.Step(STEP);
    }
    world.System<DrawSystem>().isDrawing = true;
}

// A frame of the real game while shots fly, explode and burn. Promised: under 4 ms of one core without the graphics
// driver, which the small window shows, since it is too small for the colouring of pixels to count. With its picture,
// and without a graphics card, 11 ms on 8 cores: 88 ms of processor time.
void FramesOfABusyBattle(benchmark::State& state) {
    GraphicsWindow window(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    World world;
    Level& level = OpenBattle(world);
    for (auto _ : state) {
        state.PauseTiming();
        WaitForShot(world, level);
        state.ResumeTiming();
        world.Step(STEP);
    }
}
BENCHMARK(FramesOfABusyBattle)
    ->Args({32, 18})
    ->Args({1472, 828})
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->Iterations(500);

}  // namespace
