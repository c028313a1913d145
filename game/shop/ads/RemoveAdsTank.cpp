/*
 * Runs a loop of two steps, driven by the completion of the tank's animations: after the attack
 * the tank drives in, and after anything else it shoots. Each step sets the matching animation of
 * the advertisement as well.
 */
#include "RemoveAdsTank.h"

#include "AudioManager.h"
#include "EffectManager.h"
#include "VibrationManager.h"

COMPONENT(RemoveAdsTank);

static const std::string ATTACK = "attack";

void RemoveAdsTank::Describe(Fields& fields) { FIELDS(tankAnimation, adAnimation, shotEffectRoot); }

void RemoveAdsTank::TankAnimation_OnComplete(TrackEntry& entry) {
    entry.animation->name == ATTACK ? DriveIn() : Shoot();
}

void RemoveAdsTank::DriveIn() {
    // The speed stays on the component from one animation to the next, so both steps set it: 1.5
    // to drive in, 1 to shoot.
    constexpr float HURRY = 1.5f;
    tankAnimation->speed = HURRY;
    tankAnimation->SetAnimation(0, "in", false);
    adAnimation->SetAnimation(0, "idle", true);
}

void RemoveAdsTank::Shoot() {
    constexpr float EFFECT_DURATION = 3;
    tankAnimation->speed = 1;
    tankAnimation->SetAnimation(0, ATTACK, false);
    adAnimation->SetAnimation(0, "fly", false);
    EffectManager::Instance()->PlayEffectWith(EffectType::RemoveAdTankShot, shotEffectRoot, EFFECT_DURATION, true);
    AudioManager::Instance()->PlayAudioWithKey("WeaponShoot_GUN_TANK_CANNOT_TURRET_SHOT_03");
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
}
