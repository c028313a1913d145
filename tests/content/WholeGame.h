/*
 * Runs the whole game without a player: a test sets preferences, calls StartGame, and then
 * alternates between touches and frames. Input and world advance together in Frames, on which Run,
 * Tap and WaitFor build. Touches are given in pixels, and Pixel finds those of a component through
 * the GUI camera.
 */
#pragma once

#include <gtest/gtest.h>

#include "CustomPrefs.h"
#include "Folders.h"
#include "GUIManager.h"
#include "Input.h"
#include "Resources.h"
#include "Screen.h"

struct Window {
    int width, height;
};
// Names a parametrised test after its window, for instance 1280x720; gtest allows no punctuation
// there.
inline const auto NAME_OF_WINDOW = [](const auto& test) {
    return fmt::format("{}x{}", test.param.width, test.param.height);
};

// The game as it is started, under a player's fingers.
class WholeGame : public testing::Test {
protected:
    // After the player's values are set.
    void StartGame() { world->LoadScene("scenes/Main"); }

    void SetUp() override {
        Resources::SetFolder(BuiltContentFolder());
        Input::Reset();
        Screen::SetSize(1280, 720);
        CustomPrefs::DeleteAll();
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Input::BeginFrame(STEP);
            world->Step(STEP);
        }
    }
    // Rounds to whole frames: 0.5 seconds are 25, and less than half a STEP is none.
    void Run(float seconds) { Frames(RoundToInt(seconds / STEP)); }

    static Vector2 Pixel(const Component* place) {
        return XY(GUIManager::Instance()->guiCamera->WorldToScreen(place->Position()));
    }
    void Tap(Vector2 pixel) {
        Input::Press(0, pixel);
        Frames(2);
        Input::Release(0, pixel);
        Frames(2);
    }
    void Tap(const Component* item) { Tap(Pixel(item)); }
    // Until it is open to touches.
    template <class Screen>
    Screen& WaitFor() {
        // 250 frames are 5 seconds of the game.
        for (int frame = 0; frame < 250; ++frame) {
            auto* const screen = dynamic_cast<Screen*>(GUIManager::ActiveScreen());
            if (screen && screen->IsOpen() && !GUIScreenManager::Instance()->switchScreen->IsClosing()) {
                return *screen;
            }
            Frames(1);
        }
        throw std::runtime_error("the screen never came");
    }

    static constexpr float STEP = 0.02f;
    std::optional<World> world{std::in_place};  // a new one is the next start of the game
};
