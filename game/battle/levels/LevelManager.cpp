/*
 * Switches between a level, cloned from the template of the current type, and the garage
 * background. ShowBackground removes the level and forgets the weapons of the session; it runs
 * when the menu is entered from a state other than Game. The chosen tank is kept apart from this,
 * in the preferences.
 */
#include "LevelManager.h"

#include "ContentManager.h"
#include "CustomPrefs.h"
#include "GameManager.h"

COMPONENT(LevelManager);

static const std::string CURRENT_TANK_TYPE_KEY = "current_tank_type";

void LevelManager::Describe(Fields<LevelManager>& fields) {
    fields.Add("levelTemplates", &LevelManager::levelTemplates);
    fields.Add("garageBackgroundTemplate", &LevelManager::garageBackgroundTemplate);
}

void LevelManager::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &LevelManager::GameManager_OnGameStateChanged);
}

void LevelManager::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    // Going from Game straight to Menu changes nothing here, so the level stays until
    // ShowBackground is called.
    if (previous != GameState::Game && state == GameState::Menu) {
        ShowBackground();
    }
}

void LevelManager::CreateLevel() {
    // With a level in place the list is empty: nothing is cloned, and the same level just goes
    // through OnRestartLevel.
    for (const Ref<Level>& original : level ? std::vector<Ref<Level>>() : levelTemplates) {
        if (original->levelType == currentLevelType) {
            level = Clone(original, &GetTransform());
        }
    }
    OnRestartLevel();
}

void LevelManager::ShowBackground() {
    if (level) {
        DestroyNow(&level->Owner());
    }
    // Empty again after HideBackground, so a new one is cloned; repeated calls keep the one that
    // stands.
    if (!garageBackground) {
        garageBackground = Clone(garageBackgroundTemplate, &GetTransform());
    }
    currentSessionWeaponLeftPlayer.clear();
    currentSessionWeaponRightPlayer.clear();
}

void LevelManager::HideBackground() { DestroyNow(garageBackground); }

bool LevelManager::Is1x1State() const {
    switch (currentLevelType) {
        case LevelType::OneVsOneLevel:
        case LevelType::VsAILevel:
        case LevelType::LevelTutorial:
            return true;
        case LevelType::Multiplayer:
            // Here the teams decide, so the answer is false until a level exists.
            return level && level->FirstTeamTanks().size() == 1 && level->SecondTeamTanks().size() == 1;
        default:
            return false;
    }
}

// Without a stored choice the first tank of the content counts, or None if there are no tanks.
// This fallback isn't written to the preferences.
TankType LevelManager::CurrentTankType() const {
    const std::vector<GUITank>& tanks = ContentManager::Instance()->allTanks;
    return CustomPrefs::GetEnumValue(CURRENT_TANK_TYPE_KEY, tanks.empty() ? TankType::None : tanks.front().type);
}

void LevelManager::SetCurrentTankType(TankType type) { CustomPrefs::SetEnumValue(CURRENT_TANK_TYPE_KEY, type); }
