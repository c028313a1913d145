/*
 * Lets the player aim by pulling on the tank itself. LateUpdate keeps the aim stick over the tank
 * on the screen, TouchTypeAt starts the aim when a finger lands there, and ShowAim draws the pull
 * as a band.
 */
#include "SlingScreen.h"

#include "AimCircle.h"
#include "Camera.h"
#include "CameraController.h"
#include "Level.h"
#include "LevelManager.h"
#include "Tank.h"
#include "Time.h"
#include "WeaponSlot.h"

void SlingScreen::Describe(Fields& fields) {
    BattleScreen::Describe(fields);
    FIELDS(aimBand, equippedWeapon);
}

void SlingScreen::Awake() {
    BattleScreen::Awake();
    controlMultiplier = -1;
}

Vector2 SlingScreen::PlaceInBattle(Vector3 position) const {
    const CameraController* const camera = CameraController::InstanceIfExist();
    // Without a camera every position falls on the zero point.
    return camera ? OnScreen(XY(camera->GetCamera().WorldToScreen(position))) : Vector2(0.0f);
}

void SlingScreen::LateUpdate() {
    if (const Tank* const tank = PlayerTank()) {
        Transform& stick = controlWeaponStickCell->GetTransform();
        // Only x and y follow the tank; the stick keeps its own depth.
        stick.SetLocalPosition(
            WithZ(PlaceInBattle(tank->centerPoint->GetTransform().Position()), stick.LocalPosition().z));
    }
}

// The aim shows as soon as the finger is there.
TouchType SlingScreen::TouchTypeAt(Vector2 place) {
    // While the tank is out of view each touch is a tap, so no stick can be taken.
    const TouchType type = IsPlayerTankVisible() ? BattleScreen::TouchTypeAt(place) : TouchType::Tap;
    if (type == TouchType::Target) {
        ApplyAim(aimStick.Drag(Vector2(0.0f), Time::Now()));
    }
    return type;
}

// The band is as long as the shot is strong, wherever the finger has begun.
void SlingScreen::ShowAim(const AimStick::Step& step) {
    for (const Ref<SceneObject>& knob : controlWeaponSprites) {
        // The knobs lie opposite to the shot: a stretch of (30, 40) puts them at (-30, -40) and
        // makes the band 50 long.
        knob->GetTransform().SetLocalPosition(WithZ(-step.stretch));
    }
    aimBand->size.x = Length(step.stretch);
    aimBand->GetTransform().SetLocalAngle(AngleOf(step.stretch));
    if (AimCircle* const circle = PlayerTank()->AimCircle()) {
        circle->SetLastStretchVector(step.stretch);
    }
}

bool SlingScreen::CanControl() const {
    // The base class is asked first, and its yes has to mean that there is a level, which is read
    // without a check.
    return BattleScreen::CanControl() && CurrentLevel()->levelType != LevelType::Multiplayer;
}

void SlingScreen::MenuButton_OnClick() {
    if (CurrentLevel() && !CurrentLevel()->IsOver()) {
        LevelManager::Instance()->LeaveBattle();
    }
}

void SlingScreen::SetWeaponName(const std::string&) {
    const Tank* const tank = PlayerTank();
    if (tank && tank->LastSelectedWeaponInfo) {
        // The name passed in isn't used, as the slot draws the last selected weapon. Levels count
        // from 1 and the slot from 0, so level 3 is passed as 2.
        equippedWeapon->Init(*tank->LastSelectedWeaponInfo, tank->LastSelectedWeaponInfo->level - 1);
    }
}
