/*
 * Adds rows of labels and buttons for testers to the debug GUI of a battle, and holds the helpers
 * that the buttons call. The rows follow the state of the match: those for a weapon, a second tank
 * or a banner are left out when there is none. The buttons act, when pressed, on the tanks, weapon
 * and camera of the running match itself.
 */
#include "AdvertisingManager.h"
#include "ArrayExtention.h"
#include "CameraInfo.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "CustomGUI.h"
#include "EnumNames.h"
#include "IBattleCamera.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "PositiveFeedback.h"
#include "Tank.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

// What testers see and do in a battle.

static void SetHealth(const std::vector<Tank*>& team, int points) {
    for (Tank* tank : team) {
        tank->ChangeForciblyHealthPoints(points);
    }
}

static void ChangeHealth(const std::vector<Tank*>& team, int points) {
    for (Tank* tank : team) {
        // ChangeForciblyHealthPoints takes the new total, not a difference: 250 points and a
        // change of -100 hand over 150.
        tank->ChangeForciblyHealthPoints(tank->HealthPoints() + points);
    }
}

// Farther than players can, and back.
static void Zoom(float change) {
    IBattleCamera* const camera = IBattleCamera::Current();
    if (!camera) {
        return;
    }
    const LevelCameraSettings& limits = camera->LevelSettings();
    // A smaller scale is closer, so the limit named max is the lower number and the one named min
    // the upper, the order that std::clamp needs.
    const float closest = limits.maxUserZoomScale, widest = limits.minUserZoomScale;
    // The bounce range widens the limits on the side of the change alone. With limits 1 and 3, a
    // range of 0.4 and a scale of 2.8, a change of 0.5 gives 3.3, which the tween below brings
    // back to 3.
    const float scale = std::clamp(camera->Scale() + change, closest - (change < 0 ? limits.scaleRangeOnBounce : 0),
                                   widest + (change > 0 ? limits.scaleRangeOnBounce : 0));
    camera->SetScale({.NewScale = scale});
    if (scale < closest || scale > widest) {
        camera->SetScale({.Duration = 0.23f,
                          .NewScale = std::clamp(scale, closest, widest),
                          .CameraTweenScaleType = CameraTweenType::ScaleBounce});
    }
}

void Level::ChooseWeapon(int step) {
    const std::vector<GUIWeapon>& weapons = ContentManager::Instance()->allWeapons;
    const int count = static_cast<int>(weapons.size());
    // Adding count keeps a step back from going negative: with 12 weapons, (0 - 1 + 12) % 12 is
    // 11. The number moves even when there is no tank to arm.
    weaponTypeNumber = (weaponTypeNumber + step + count) % count;
    if (PlayerTank()) {
        const WeaponType type = weapons[static_cast<size_t>(weaponTypeNumber)].type;
        PlayerTank()->ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), -1);
    }
}

// The last tank of the enemies drives as far as the ground lets it.
void Level::DriveEnemy(MovingState direction) const {
    Tank& enemy = *EnemyTeam().back();
    // Driving fills the gas tank at each press, and stopping empties it. The AI, if there is one,
    // is activated after the tank has been told to stop.
    enemy.Engine()->SetGasTankVolume(direction == MovingState::None ? 0 : enemy.Engine()->MaxGasTankVolume());
    enemy.SetMovingState(direction);
    if (direction == MovingState::None && enemy.AI()) {
        enemy.AI()->Activate();
    }
}

void Level::CustomGUI_OnDebugGUI(DebugRows& rows) {
    Tank* const tank = PlayerTank();
    if (!tank) {
        return;
    }
    // The sides are told apart by the address of their vector. This refers to the level's own
    // vector, so a button sees the tanks that are there when it is pressed.
    const auto& enemies = &PlayerTeam() == &firstTeamTanks ? secondTeamTanks : firstTeamTanks;
    // Picks among the living, so another press takes another tank, and a dead side is left alone.
    const auto killOne = [&enemies] {
        std::vector<Tank*> alive;
        std::ranges::copy_if(enemies, std::back_inserter(alive), &Tank::IsAlive);
        if (!alive.empty()) {
            RandomObject(alive)->ChangeForciblyHealthPoints(0);
        }
    };
    rows.push_back({{fmt::format("{:.0f} wind", windVelocity)},
                    {"Zoom -", [] { Zoom(0.5f); }},
                    {"Zoom +", [] { Zoom(-0.5f); }},
                    {"Wep -", [this] { ChooseWeapon(-1); }},
                    {"Wep +", [this] { ChooseWeapon(1); }}});
    if (auto* const weapon = dynamic_cast<WeaponGeneral*>(tank->ArmedWeapon())) {
        // The Ref is tested at each press, since the weapon may be gone by then.
        const auto setLevel = [weapon = Ref(weapon)](int change) {
            if (weapon) {
                weapon->SetWeaponLevel(weapon->WeaponLevel() + change);
            }
        };
        rows.push_back({{fmt::format("Weapon Type {}", EnumToText(weapon->weaponType))},
                        {fmt::format("{} level", weapon->WeaponLevel())},
                        {"Up Level", [=] { setLevel(1); }},
                        {"DownLevel", [=] { setLevel(-1); }},
                        {fmt::format("{} tank level", tank->CurrentTankLevel())},
                        {"Up Tank lvl", [=] { tank->SetCurrentTankLevel(tank->CurrentTankLevel() + 1); }},
                        {"Down Tank lvl", [=] { tank->SetCurrentTankLevel(tank->CurrentTankLevel() - 1); }}});
    }
    // Win and Lose set no result here, they just take the health of one side. Left is the first
    // team and right the second, whichever of them is the player's.
    rows.push_back({{"Win", [&enemies] { SetHealth(enemies, 0); }},
                    {"Lose", [this] { SetHealth(PlayerTeam(), 0); }},
                    {"Kill One", killOne},
                    {"Kill Two",
                     [=] {
                         killOne();
                         tank->ChangeForciblyHealthPoints(0);
                     }},
                    {"play effect", [this] { SetHealth(CurrentTeam(), 0); }},
                    {"Video", [] { AdvertisingManager::Instance()->ShowVideo({}); }},
                    {"- Left HP", [this] { ChangeHealth(firstTeamTanks, -100); }},
                    {"+ Left HP", [this] { ChangeHealth(firstTeamTanks, 100); }},
                    {"- Right HP", [this] { ChangeHealth(secondTeamTanks, -100); }},
                    {"+ Right HP", [this] { ChangeHealth(secondTeamTanks, 100); }}});
    if (firstTeamTanks.size() > 1) {
        rows.push_back({{"Other tank",
                         [this] {
                             // Goes round the team: after the last tank, next is end() and the
                             // first one is taken.
                             const auto next = std::ranges::find(firstTeamTanks, playerTank) + 1;
                             playerTank = next < firstTeamTanks.end() ? *next : firstTeamTanks.front();
                         }},
                        {"MoveLeft", [this] { DriveEnemy(MovingState::MoveLeft); }},
                        {"MoveRight", [this] { DriveEnemy(MovingState::MoveRight); }},
                        {"Stop", [this] { DriveEnemy(MovingState::None); }}});
    }
    if (PositiveFeedback* const banner = CurrentPositiveFeedback()) {
        rows.push_back({{"Hit feedback", [=] { banner->StartFeedback(PositiveFeedbackType::HitDamage, 0); }},
                        {"Cambo feedback", [=] { banner->StartFeedback(PositiveFeedbackType::Combo, 5); }},
                        {"No fuel feedback", [=] { banner->StartFeedback(PositiveFeedbackType::NoFuel, 0); }},
                        {"Stop feedback", [=] { banner->StopFeedback(); }}});
    }
}
