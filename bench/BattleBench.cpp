#include <benchmark/benchmark.h>

#include "CharacterManager.h"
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
}

// A frame of the real game while shots fly, explode and burn: under 4 ms of one core without the graphics driver. The
// window is too small for the colouring of pixels to count.
void FramesOfABusyBattle(benchmark::State& state) {
    GraphicsWindow window(32, 18);
    World world;
    Level& level = OpenBattle(world);
    for (auto _ : state) {
        state.PauseTiming();
        WaitForShot(world, level);
        state.ResumeTiming();
        world.Step(STEP);
    }
}
BENCHMARK(FramesOfABusyBattle)->Unit(benchmark::kMillisecond)->Iterations(2000);

}  // namespace
