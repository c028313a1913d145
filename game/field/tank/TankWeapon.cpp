/*
 * The part of a tank that arms it, aims its barrel and fires. Weapons come in through bonuses,
 * gather in availableWeapons and weaponTypes, and ChangeWeapon puts one of them on the barrel.
 * Input goes through AngleOnChange, which limits the angle once and hands the same value to the
 * barrel, the aim circle, the labels and the trajectory. SetBarrelAngle is where an angle becomes
 * a pose, and it also decides which way the tank faces.
 */
#include "AimCircle.h"
#include "ArrayExtention.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "IArmedWeapon.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "IComputerOpponent.h"
#include "IGameScreen.h"
#include "ProgressManager.h"
#include "Tank.h"
#include "TankAim.h"
#include "TankSkeletonAnimation.h"
#include "TargetInfo.h"
#include "Time.h"
#include "TrajectoryDrawer.h"
#include "TweenScale.h"
#include "WeaponType.h"

// Null while the tank has no weapon, so callers have to check.
IArmedWeapon* Tank::ArmedWeapon() const {
    const SceneObject* const armed = weapons.empty() ? nullptr : weapons.front().Get();
    return armed ? armed->Get<IArmedWeapon>() : nullptr;
}

void Tank::DestroyWeapons() {
    for (SceneObject* weapon : weapons) {
        Destroy(weapon);
    }
    weapons.clear();
}

// Takes the old weapon away first, so a template without an IArmedWeapon leaves the tank unarmed.
// A level of -1 means to look it up: from the entry on the bar if there is one, else from the
// player's progress.
void Tank::ChangeWeapon(const SceneObject* weaponTemplate, int weaponLevel) {
    DestroyWeapons();
    if (!weaponTemplate) {
        weaponTemplate = CharacterManager::Instance()->WeaponByType(WeaponType::BigShot);
    }
    SceneObject* const armed = Clone(weaponTemplate, barrel ? &barrel->GetTransform() : nullptr);
    IArmedWeapon* const weapon = armed ? armed->Get<IArmedWeapon>() : nullptr;
    if (!weapon) {
        return;
    }
    const WeaponType type = weapon->GetWeaponType();
    if (weaponLevel == -1) {
        if (const WeaponBarInfo* const entry = FindOnBar(availableWeapons, type)) {
            LastSelectedWeaponInfo = *entry;
            weaponLevel = entry->level;
        } else {
            weaponLevel = ProgressManager::Instance()->GetWeaponLevel(type);
        }
    }
    armed->GetTransform().SetLocalPosition(weaponSpawnPoint->GetTransform().LocalPosition());
    armed->SetActive(false);
    weapon->Arm(*this, weaponLevel, DriverID);

    const IBattle* const battle = IBattle::Current();
    IGameScreen* const screen = IGameScreen::Current();
    // In a duel the weapon of either tank is announced, otherwise only the player's.
    if (screen && (IsPlayerTank() || (battle && battle->GetLevelType() == LevelType::OneVsOneLevel))) {
        screen->SetWeaponName(weapon->WeaponName());
        screen->SetWeaponIcon(weapon->IconSpriteName());
    }
    weapon->AfterInstantiateAction();
    // Set last: during Arm and AfterInstantiateAction the list is still empty, and ArmedWeapon
    // would return null.
    weapons = {armed};
}

void Tank::GetWeapon() {
    const WeaponType type = availableWeapons.empty() ? WeaponType::BigShot : availableWeapons.front()->type;
    ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), -1);
}

// A type that is new to the tank joins both lists, which have to stay in step. A known one only
// gains a shot and keeps its level. A negative level leaves that of the entry; any other is
// written into the entry that was passed in.
void Tank::SetAvailableWeapons(const WeaponBar& newWeapons, int levelForWeapon) {
    for (const auto& entry : newWeapons) {
        if (entry->type == WeaponType::None) {
            continue;
        }
        if (!Contains(weaponTypes, entry->type)) {
            entry->level = levelForWeapon >= 0 ? levelForWeapon : entry->level;
            availableWeapons.push_back(entry);
            weaponTypes.push_back(entry->type);
        } else if (WeaponBarInfo* const known = FindOnBar(availableWeapons, entry->type)) {
            ++known->availableShootsCount;
        }
    }
}

void Tank::BonusBox_OnBonusReceived(const std::string& driverID, const WeaponBar& newWeapons, BonusType bonusType) {
    const IBattle& battle = *IBattle::Current();
    if (driverID != DriverID || newWeapons.empty() || battle.GetLevelType() == LevelType::LevelTutorial) {
        return;
    }
    const bool isOpponent = IsAI() && battle.GetLevelType() == LevelType::VsAILevel;
    const Tank* const player = IBattle::Current()->PlayerTank();
    // An opponent in a level against the computer gets weapons at the average level for the
    // player's tank, so that they match. Everyone else keeps the levels that came with the bonus.
    SetAvailableWeapons(newWeapons, isOpponent && player
                                        ? ContentManager::Instance()->AverageWeaponLevelForTank(player->tankType)
                                        : -1);
    if (bonusType != BonusType::Weapon) {
        return;
    }
    if (const WeaponType type = newWeapons.front()->type; type != WeaponType::None) {
        const GUIWeapon* const known = ContentManager::Instance()->GetWeaponByType(type);
        if (known && !IsDrivenElsewhere) {
            CreateShootingInfo(known->weaponName, true, true);
        }
        if (!Contains(newWeaponTypes, type)) {
            newWeaponTypes.push_back(type);
        }
    }
    // A computer driver takes up the type that was added last right away, whereas other drivers
    // keep what they hold.
    if (IsAI() && !weaponTypes.empty()) {
        ChangeWeapon(CharacterManager::Instance()->WeaponByType(weaponTypes.back()), -1);
        if (MovingState() != MovingState::None) {
            AI()->SetMoveTimer(0);
        }
    }
}

void Tank::CreateShootingInfo(const std::string& weaponNameKey, bool isNeedSend, bool isNeedShow) {
    if (isNeedShow) {
        ShowWeaponName(weaponNameKey);
    }
    if (isNeedSend) {
        OnShootingInfoSent(this, weaponNameKey);
    }
}

void Tank::AngleOnChange(float inputDragRatio, float inputAngle) {
    // Both at zero counts as no input, and the present aim stays.
    if (inputDragRatio == 0 && inputAngle == 0) {
        return;
    }
    const float angle = AllowedAimAngle(inputAngle, GetTransform().LocalAngle());
    SetWeaponDragRatio(inputDragRatio);
    WeaponAngle = angle;
    SetTargetBarrelAngle(angle);
    if (::AimCircle* const circle = AimCircle()) {
        circle->SetIsFlipped(isFlipped);
        circle->SetAim(angle, inputDragRatio);
    }
    if (::TargetInfo* const info = TargetInfo()) {
        info->SetTargetInfo(angle, inputDragRatio);
    }
    const IArmedWeapon* const weapon = ArmedWeapon();
    // The drawer is fetched only for the player's tank with a weapon in place, since the path
    // needs the weapon's flight type and speed.
    if (::TrajectoryDrawer* const drawer = IsPlayerTank() && weapon ? TrajectoryDrawer() : nullptr) {
        drawer->SetParentTankWeaponFlyType(weapon->FlyType());
        drawer->SetAim(angle, inputDragRatio, weapon->MaxVelocity());
    }
}

void Tank::SetWeaponDragRatio(float value) { weaponDragRatio = Clamp01(value); }

// Of the barrel's object, between the two ways to count.
static constexpr float BARREL_POINTS_UP = 270;

float Tank::AimOfBarrel() const {
    // Undoes the sum in SetBarrelAngle: the offset of the barrel's object and the turn of the body
    // are added back, and the result is brought into one full turn.
    return Repeat(barrel->GetTransform().LocalAngle() + BARREL_POINTS_UP + GetTransform().LocalAngle() + 180, 360);
}

// The tank faces the way its barrel points.
void Tank::SetBarrelAngle(float value) {
    barrelAngle = value < 0 ? value + 360 : value;
    // The angle as the body sees it. With the body at 180 and an aim of 135 it is -225, whose
    // cosine is negative: the tank flips, and the skeleton gets 180 + 225 = 405, the same as 45,
    // because its drawing is mirrored.
    const float onBody = barrelAngle - (GetTransform().LocalAngle() + 180);
    const float ahead = std::cos(onBody * DEGREES_TO_RADIANS);
    if (barrel) {
        barrel->GetTransform().SetLocalAngle(onBody - BARREL_POINTS_UP);
    }
    if (::TankSkeletonAnimation* const skeleton = TankSkeletonAnimation()) {
        skeleton->SetRotateBarrelBone(ahead < 0 ? 180 - onBody : onBody);
    }
    constexpr float UPRIGHT = 1e-4f;
    // Straight up or down the cosine is close to zero and its sign is mere rounding, so the tank
    // keeps its side instead of flipping to and fro.
    if (std::abs(ahead) > UPRIGHT && (ahead < 0) != isFlipped) {
        FlipTank(ahead < 0);
    }
}

void Tank::SetTargetBarrelAngle(float value) {
    targetBarrelAngle = value;
    if (targetBarrelAngle != barrelAngle) {
        SetBarrelAngle(value);
        isBarrelRotate = true;
    }
}

void Tank::UpdateBarrel() {
    constexpr float SPEED = 2;
    constexpr float CLOSE = 1;
    if (!isBarrelRotate) {
        return;
    }
    // The shorter way round, from -180 to 180: from 350 to 10 it is 20, not -340. It also copes
    // with a negative target, though barrelAngle itself has been lifted above zero.
    const float way = Repeat(targetBarrelAngle - barrelAngle + 180, 360) - 180;
    if (std::abs(way) <= CLOSE) {
        SetBarrelAngle(targetBarrelAngle);
        isBarrelRotate = false;
    } else {
        // Covers a share of what is left, so the barrel slows down as it nears the target. The
        // clamp keeps a long frame, of half a second or more, from overshooting.
        SetBarrelAngle(barrelAngle + way * Clamp01(SPEED * Time::Delta()));
    }
}

void Tank::SetIsReadyForShot(bool value) {
    if (isReadyForShot != value) {
        // Whenever readiness changes, either way, the barrel jumps to its target, so that no
        // unfinished turn remains.
        SetBarrelAngle(targetBarrelAngle);
        isReadyForShot = value;
    }
}

void Tank::Fire() {
    // A tank without a skeleton doesn't shake the camera either.
    if (!TankSkeletonAnimation()) {
        return;
    }
    TankSkeletonAnimation()->EnableAnimation(false, AnimationType::TankShot);
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->ApplyShakeWithDuration(0.5f, 5, true, CameraShakeType::EasyShake);
    }
}

// When a weapon card flies into the tank.
void Tank::BounceTank() {
    TweenScale* const tween = bounceAnimationTweenScale;
    if (!tween) {
        return;
    }
    // The tween is borrowed: its duration is remembered here, and the callback below puts it back
    // together with the other curve.
    const float usualDuration = std::exchange(tween->duration, 0.3f);
    tween->scaleDuration = 0.5f;
    tween->animationCurve = weaponFlyInTankBounceCurve;
    tween->useCurve = true;
    tween->SetBeginStateImmediately();
    tween->SetEndState(0, [this, tween, usualDuration] {
        tween->duration = usualDuration;
        tween->animationCurve = flyTankBounceCurve;
    });
}
