#include <gtest/gtest.h>

#include "BonusManager.h"
#include "ContentManager.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "LevelManager.h"
#include "Random.h"
#include "Resources.h"
#include "Screen.h"
#include "Tank.h"
#include "TemplateFile.h"
#include "World.h"

static void StartMatch(LevelManager& manager, const std::vector<GUITank>& tanks) {
    const auto randomTank = [&] {
        return tanks[static_cast<size_t>(Random::Range(0, static_cast<int>(tanks.size())))].type;
    };
    const WeaponBar weapons =
        ContentManager::WeaponTypesFromWeaponBarInfos({WeaponType::BigShot, WeaponType::PlasmaBlast, WeaponType::Napalm,
                                                       WeaponType::Fireworks, WeaponType::Frostblast},
                                                      false);
    manager.currentLevelType = LevelType::VsAILevel;
    manager.currentSessionTankTypeLeftPlayer = randomTank();
    manager.currentSessionTankTypeRightPlayer = randomTank();
    manager.currentSessionWeaponLeftPlayer = weapons;
    manager.currentSessionWeaponRightPlayer = weapons;
    manager.CreateLevel();
}

// Whatever two computers do to each other, the match comes to its end.
TEST(MatchTest, NoMatchHangs) {
    constexpr int MATCH_COUNT = 100;
    constexpr float STEP = 0.02f;
    constexpr float LONGEST_MATCH = 1800;
    Resources::SetFolder(CONTENT_FOLDER);
    TemplateFile::AddLoader();
    Screen::SetSize(2208, 1242);
    World world;
    world.LoadScene("scenes/Main");
    world.Run(1);  // until the menu stands

    LevelManager& manager = *LevelManager::Instance();
    for (int seed = 1; seed <= MATCH_COUNT; ++seed) {
        Random::Seed(static_cast<uint32_t>(seed));
        StartMatch(manager, ContentManager::Instance()->allTanks);
        Level* const level = manager.CurrentLevel();
        world.Run(2 * STEP);
        level->AddAi(*level->FirstTeamTanks().front());
        float time = 0;
        while (time < LONGEST_MATCH && level->CurrentLevelState() != LevelState::Finish) {
            world.Step(STEP);
            time += STEP;
        }
        EXPECT_EQ(level->CurrentLevelState(), LevelState::Finish)
            << "seed " << seed << ", turn " << level->RoundNumber() << ", "
            << static_cast<int>(level->CurrentLevelState());
        world.Run(1);  // until its result stands
        manager.ShowBackground();
    }
}

TEST(MatchTest, ACrateComesDownAndArmsItsTank) {
    Resources::SetFolder(CONTENT_FOLDER);
    TemplateFile::AddLoader();
    Screen::SetSize(2208, 1242);
    World world;
    world.LoadScene("scenes/Main");
    world.Run(1);  // until the menu stands
    LevelManager& manager = *LevelManager::Instance();
    StartMatch(manager, ContentManager::Instance()->allTanks);
    world.Run(6);

    Tank& tank = *manager.CurrentLevel()->FirstTeamTanks().front();
    tank.availableWeapons.clear();
    const Ref<BonusBox> crate =
        BonusManager::Instance()->CreateBonusBox(tank.Position() + Vector3(0, 1000, 0), true, tank.DriverID);
    ASSERT_TRUE(crate);
    world.Run(2);
    EXPECT_FALSE(crate);
    EXPECT_EQ(tank.availableWeapons.size(), 6);
}
