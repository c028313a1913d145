/*
 * Measures what a frame of a battle costs while something happens in it. Each test goes through
 * the menu into a battle, then alternates between waiting, unmeasured, for a shot and timing a
 * single step. The tests differ in their window and in the clock that they pass: this thread's
 * time with a tiny window, or the whole process's time with a large one.
 */
#include "CharacterManager.h"
#include "DrawSystem.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "GraphicsWindow.h"
#include "Level.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "Tank.h"
#include "WeaponType.h"

namespace {

Level& OpenBattle(World& world) {
    LevelManager& manager = OpenMenu(world);
    MenuEvents::OnPlayButtonClick(manager.currentLevelType);
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    // Both are waited for: the dereference below needs a level, and the level may be there while
    // the versus screen still stands.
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
    // The step that the caller measures has to draw. If nobody is targeting on entry, the loop is
    // skipped and no step passes between two measured frames.
    world.System<DrawSystem>().isDrawing = true;
}

// The average frame while shots fly, explode and burn.
double MillisecondsOfAFrame(int width, int height, double (*clock)()) {
    constexpr int FRAMES = 200;
    GraphicsWindow window(width, height);
    World world;
    Level& level = OpenBattle(world);
    double time = 0;
    for (int i = 0; i < FRAMES; ++i) {
        WaitForShot(world, level);
        const double start = clock();
        world.Step(STEP);
        time += clock() - start;
    }
    return time / FRAMES;
}

// The small window leaves out the colouring of pixels.
TEST(BattleBench, FramesOfABusyBattle) {
    ExpectTime("ms without the graphics driver", MillisecondsOfAFrame(32, 18, ThreadMilliseconds), 4);
}

TEST(BattleBench, PicturesOfABusyBattle) {
    const double time = MillisecondsOfAFrame(1472, 828, ProcessMilliseconds);
    ExpectTime("ms of all cores", time, MILLISECONDS_OF_A_PICTURE);
}

}  // namespace
