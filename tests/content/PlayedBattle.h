/*
 * Brings the whole game into a running battle and lets tests act on it through touches. Open has
 * to come first: it picks the mode, tanks and weapons in LevelManager, starts the battle and fills
 * the level pointer that WaitForTurn reads. Push and Lift then belong together, as one leaves
 * finger 0 down and the other takes it up.
 */
#pragma once

#include "BattleScreen.h"
#include "ContentManager.h"
#include "GameManager.h"
#include "Level.h"
#include "LevelManager.h"
#include "Random.h"
#include "Tank.h"
#include "TankType.h"
#include "WeaponType.h"
#include "WholeGame.h"

// Real battles, played with fingers on the screen.
class PlayedBattle : public WholeGame {
protected:
    // On another screen than the classic one, if it is named.
    void Open(LevelType mode, Window window = {2208, 1242}, const std::string& screenTemplate = {}) {
        Screen::SetSize(window.width, window.height);
        StartGame();
        Frames(100);  // until the menu stands
        if (!screenTemplate.empty()) {
            const SceneObject* const original = Resources::Load<SceneObject>("templates/ui/screens/" + screenTemplate);
            GUIScreenManager::Instance()->Register(*original->Get<GUIScreen>());
        }
        WeaponBar weapons = ContentManager::WeaponTypesFromWeaponBarInfos({WeaponType::BigShot}, false);
        weapons.push_back(std::make_shared<WeaponBarInfo>(WeaponType::PlasmaBlast));
        weapons.back()->availableShootsCount = 2;
        LevelManager& manager = *LevelManager::Instance();
        manager.currentLevelType = mode;
        manager.currentSessionTankTypeLeftPlayer = manager.currentSessionTankTypeRightPlayer = TankType::T34;
        manager.currentSessionWeaponLeftPlayer = manager.currentSessionWeaponRightPlayer = weapons;
        // Seeded before the level is created, so that what Random decides in the battle is the
        // same in each run.
        Random::Seed(1);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        while (!manager.CurrentLevel()) {
            Frames(1);
        }
        level = manager.CurrentLevel();
        WaitForTurn(LevelState::FirstTeamTargeting);
        // The turn may have begun while the versus screen is still up, so wait until touches reach
        // the battle.
        while (GUIScreenManager::Instance()->VersusScreen()) {
            Frames(1);
        }
    }

    void WaitForTurn(LevelState turn) {
        // The limit of 5000 frames turns a battle that never gets to this turn into a failed
        // assertion instead of an endless loop.
        for (int i = 0; i < 5000 && level->CurrentLevelState() != turn; ++i) {
            Frames(1);
        }
        ASSERT_EQ(level->CurrentLevelState(), turn);
        Frames(10);
    }

    // In reference pixels; the finger stays down.
    void Push(const Component* stick, Vector2 way) {
        const Vector2 pixel = Pixel(stick);
        Input::Press(0, pixel);
        Frames(1);
        // Dividing by the scale makes a push cover the same part of the interface in any window:
        // at a scale of 2, a way of 120 becomes 60 pixels.
        Input::Move(0, pixel + way / GUIManager::GuiScale());
        Frames(15);
    }
    void Lift() {
        // Finger 0 is lifted where the first touch is now, so there has to be a touch when this is
        // called.
        Input::Release(0, Input::Touches().front().position);
        Frames(2);
    }

    Level* level = nullptr;
};
