/*
 * Times the world steps while a shot of each weapon is under way, and holds the longest one to a
 * limit. For each weapon in the content's list a battle is stepped to the player's turn, the
 * weapon is put in his tank, aimed at the first enemy and fired. All battles run one after another
 * in the same World.
 */
#include "Ballistics.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "EnumNames.h"
#include "Level.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "Random.h"
#include "Screen.h"
#include "Tank.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

namespace {

void AimAt(Level& level, const Tank& enemy) {
    constexpr float STEEP = 60;
    const Tank& tank = *level.PlayerTank();
    const IArmedWeapon& weapon = *tank.ArmedWeapon();
    const Vector2 muzzle = XY(tank.WeaponSpawnPoint());
    const Vector2 target = XY(enemy.centerPoint->GetTransform().Position());
    if (weapon.FlyType() == WeaponFlyType::Direct) {
        level.OnDragWeapon(1, AngleOf(target - XY(tank.barrel->GetTransform().Position())));
        return;
    }
    // The pull is a share of the weapon's full speed and ends at 1: a needed speed of 30 with a
    // full speed of 20 gives 1.5, which is cut to 1.
    const float speed = SpeedToHit(muzzle, target, STEEP) / weapon.FullSpeed();
    level.OnDragWeapon(std::min(speed, 1.0f), STEEP);
}

// In a new battle, at the highest level, at an enemy. The longest frame until the shot is over, in milliseconds.
double BusiestFrame(World& world, WeaponType type) {
    constexpr int HIGHEST_LEVEL = 6;
    // The same seed before each battle lets the repetitions draw the same random numbers, so that
    // their times can be compared.
    Random::Seed(1);
    LevelManager& manager = *LevelManager::Instance();
    MenuEvents::OnPlayButtonClick(manager.currentLevelType);
    manager.CreateLevel();
    Level& level = *manager.CurrentLevel();
    while (level.CurrentLevelState() != level.PlayerTargetingState()) {
        world.Step(STEP);
    }
    level.PlayerTank()->ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), HIGHEST_LEVEL);
    AimAt(level, *level.SecondTeamTanks().front());
    level.PlayerTank()->SetIsReadyForShot(true);
    level.Fire();
    double longest = 0;
    while (IsShootState(level.CurrentLevelState())) {
        longest = std::max(longest, MillisecondsOf([&] { world.Step(STEP); }));
    }
    manager.ShowBackground();
    world.Run(1);
    return longest;
}

// Each weapon of the game hits an enemy, without a picture.
TEST(WeaponBench, ShotsOfAllWeapons) {
    constexpr int REPETITIONS = 3;  // whatever else the machine does makes frames longer, never shorter
    Screen::SetSize(2208, 1242);
    World world;
    OpenMenu(world);

    for (const GUIWeapon& weapon : ContentManager::Instance()->allWeapons) {
        double longest = BusiestFrame(world, weapon.type);
        for (int i = 1; i < REPETITIONS; ++i) {
            // The least of the longest frames counts: 5, 2.8 and 4 ms give 2.8, which is within
            // the limit of 3.
            longest = std::min(longest, BusiestFrame(world, weapon.type));
        }
        ExpectTime(EnumToText(weapon.type), longest, 3);
    }
}

}  // namespace
