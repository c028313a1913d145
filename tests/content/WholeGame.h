#pragma once

#include <gtest/gtest.h>

#include "CustomPrefs.h"
#include "Folders.h"
#include "GUIManager.h"
#include "Input.h"
#include "Resources.h"
#include "Screen.h"
#include "TemplateFile.h"

// The game as it is started, under a player's fingers.
class WholeGame : public testing::Test {
protected:
    // After the player's values are set.
    void StartGame() { world->LoadScene("scenes/Main"); }

    void SetUp() override {
        Resources::SetFolder(BuiltContentFolder());
        TemplateFile::AddLoader();
        Input::Reset();
        Screen::SetSize(1280, 720);
        CustomPrefs::DeleteAll();
    }

    void Run(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) {
            Input::BeginFrame(0.02f);
            world->Step(0.02f);
        }
    }
    void Tap(const Component* item) {
        const Vector2 pixel = XY(GUIManager::Instance()->guiCamera->WorldToScreen(item->Position()));
        Input::Press(0, pixel);
        Run(0.04f);
        Input::Release(0, pixel);
        Run(0.04f);
    }
    // Until it is open to touches.
    template <class Screen>
    Screen& WaitFor() {
        for (int frame = 0; frame < 250; ++frame) {
            auto* const screen = dynamic_cast<Screen*>(GUIManager::ActiveScreen());
            if (screen && screen->IsOpen() && !GUIScreenManager::Instance()->switchScreen->IsClosing()) {
                return *screen;
            }
            Run(0.02f);
        }
        throw std::runtime_error("the screen never came");
    }

    std::optional<World> world{std::in_place};  // a new one is the next start of the game
};
