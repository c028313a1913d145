#pragma once

#include "GameState.h"
#include "SceneObject.h"

// What the screens ask of the battle, which hands its functions over before the first scene is loaded.
struct ScreenServices {
    std::function<void()> showBackground = [] {};  // of the menus
    std::function<void()> hideBackground = [] {};
    std::function<void()> createLevel = [] {};
    std::function<bool()> isTutorial = [] { return false; };
    std::function<void()> showBanner = [] {};  // the match begins
};

// Shows what belongs to each state of the application.
class ScreenFlow : public Component {
public:
    static inline ScreenServices services;

    // The battle that stands is over, and another one takes its place behind the curtain.
    static void RestartBattle();

protected:
    void OnEnable() override;

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
};
