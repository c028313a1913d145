/*
 * Measures the main menu in two ways: this thread's time while a simulated finger leafs through
 * the tanks in a tiny window, and the time of all threads while the resting menu is drawn in a
 * large one. Both begin with OpenMenu and let some frames pass before the clock counts.
 */
#include <set>

#include "ContentManager.h"
#include "GUIManager.h"
#include "GraphicsWindow.h"
#include "Input.h"
#include "MainMenuScreen.h"
#include "Measure.h"
#include "OpenMenu.h"
#include "TankCarousel.h"

namespace {

// The tanks follow the finger at full frame rate, on a phone, too.
TEST(MenuBench, FramesOfLeafingThroughTheTanks) {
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
    constexpr int STROKE = 20, FRAMES = 3000;
    double time = 0;
    std::set<TankType> seen;
    for (int frame = 0; frame < FRAMES; ++frame) {
        // A direction lasts 16 strokes of 20 frames: frames 0 to 319 go forward, 320 to 639 back,
        // and so on.
        const bool isForward = frame / (16 * STROKE) % 2 == 0;
        // Within a forward stroke this runs from 5 down to -4.5 pixels, and within a backward one
        // from -5 up to 4.5, so the finger stays close to the middle.
        const float way = static_cast<float>(frame % STROKE - STROKE / 2) * (isForward ? -0.5f : 0.5f);
        Input::BeginFrame(STEP);
        if (frame % STROKE == 0) {
            Input::Press(0, middle + Vector2(way, 0));
        } else if (frame % STROKE == STROKE - 1) {
            Input::Release(0, middle + Vector2(way, 0));
        } else {
            Input::Move(0, middle + Vector2(way, 0));
        }
        time += MillisecondsOf([&] { world.Step(STEP); });
        seen.insert(menu.selection.centredTank);
    }
    // Proves that the strokes really leafed through the whole list; otherwise the time would be
    // that of a menu that hardly moves.
    EXPECT_EQ(seen.size(), ContentManager::Instance()->allTanks.size());
    ExpectTime("ms of a frame", time / FRAMES, 4);
}

TEST(MenuBench, PicturesOfTheMenu) {
    constexpr int FRAMES = 100;
    GraphicsWindow window(1472, 828);
    World world;
    OpenMenu(world);
    world.Run(1);
    const double start = ProcessMilliseconds();
    for (int i = 0; i < FRAMES; ++i) {
        world.Step(STEP);
    }
    ExpectTime("ms of all cores", (ProcessMilliseconds() - start) / FRAMES, MILLISECONDS_OF_A_PICTURE);
}

}  // namespace
