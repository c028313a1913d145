#pragma once

#include "CustomPrefs.h"
#include "Folders.h"
#include "LevelManager.h"
#include "Random.h"
#include "Resources.h"
#include "World.h"

constexpr float STEP = 0.02f;  // seconds of a frame

// Until the main menu stands, from where battles against the computer begin; each time with the same chances, and for
// a player who has done nothing yet: whose last battle was cut off would find its result instead.
inline LevelManager& OpenMenu(World& world) {
    Resources::SetFolder(BuiltContentFolder());
    CustomPrefs::DeleteAll();
    world.LoadScene("scenes/Main");
    world.Run(2);
    Random::Seed(1);
    LevelManager& manager = *LevelManager::Instance();
    manager.currentLevelType = LevelType::VsAILevel;
    return manager;
}
