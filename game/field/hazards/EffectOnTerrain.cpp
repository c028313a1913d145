/*
 * Lays the lasting effect of a weapon on the ground and keeps its picture there.
 * AddWeaponsOnTerrain fills a shared record and gives it to the EffectsOnTerrainManager; then it
 * either draws an idle effect or, where a similar picture is close by, adds the record to that one
 * and returns its own object to the pool. When the round passes lastRound, DeactivateAction ends
 * the records that the picture stands for and lets the picture go. A level has to be set before
 * laying, since the round count is copied into the record.
 */
#include "EffectOnTerrain.h"

#include "ArrayExtention.h"
#include "DamageBase.h"
#include "EffectsOnTerrainManager.h"
#include "IBattle.h"
#include "PoolManager.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponEffect.h"
#include "WeaponType.h"

COMPONENT(EffectOnTerrain);
COMPONENT(EffectOnTerrainUpgradeSettings);

void EffectOnTerrainLevelSettings::LevelSettings::Describe(Fields& fields) { FIELDS(roundCount); }
void EffectOnTerrainLevelSettings::Describe(Fields& fields) { FIELDS(roundSettings); }
void EffectOnTerrainUpgradeSettings::Describe(Fields& fields) { FIELDS(effectOnTerrainLevelSettings); }

void EffectOnTerrain::Describe(Fields& fields) {
    FIELDS(weaponOnTerrainType, weaponType, roundActivationType, indexLength, roundCount, idleEffects,
           roundsCountEffectOnTank, periodicOnTankEffectDamage);
}

void EffectOnTerrain::OnEnable() { Listen(IBattle::OnRoundChanged, &EffectOnTerrain::Level_OnRoundChanged); }

void EffectOnTerrain::SetEffectOnTerrainLevel(int value) {
    const auto* const settings = Get<EffectOnTerrainUpgradeSettings>();
    if (settings && !settings->effectOnTerrainLevelSettings.empty()) {
        const int levelCount = static_cast<int>(settings->effectOnTerrainLevelSettings.size());
        // Levels out of range take the nearest entry: with three entries, level 0 reads entry 0
        // and level 5 reads entry 2.
        const size_t entry = static_cast<size_t>(std::clamp(value, 1, levelCount) - 1);
        roundCount = settings->effectOnTerrainLevelSettings[entry].roundSettings.roundCount;
    }
}

std::shared_ptr<WeaponOnTerrainInfo> EffectOnTerrain::InfoFor(Tank* owner, const std::string& iconSpriteName) const {
    auto info = std::make_shared<WeaponOnTerrainInfo>();
    info->iconSpriteName = iconSpriteName;
    info->weaponOnTerrainType = weaponOnTerrainType;
    info->startRound = IBattle::Current()->RoundNumber();
    info->roundsCount = roundCount;
    info->indexLength = indexLength;
    info->roundActivationType = roundActivationType;
    info->weaponType = weaponType;
    if (const DamageBase* const damage = Get<DamageBase>()) {
        info->damageInfo = damage->ScaledInfo();
    }
    // These follow the copy from DamageBase, which replaces the whole damageInfo and would wipe
    // them.
    info->damageInfo.weaponType = weaponType;
    info->damageInfo.ownerTank = owner;
    info->damageInfo.position = Position();
    // Copied only now, so that the doses on a tank carry the same owner, weapon and position and
    // differ in hitDamage alone.
    info->weaponOnTankDamageInfo = info->damageInfo;
    info->weaponOnTankDamageInfo.hitDamage = periodicOnTankEffectDamage;
    info->effectOnTerrainRoundCount = roundsCountEffectOnTank;
    return info;
}

void EffectOnTerrain::AddWeaponsOnTerrain(Tank* owner, const std::string& iconSpriteName, int round) {
    // The round of laying counts as the first: laid in round 3 for 2 rounds, it is seen in 3 and 4
    // and goes when 5 begins, just when EndRound drops its record.
    lastRound = round + roundCount - 1;
    const std::shared_ptr<WeaponOnTerrainInfo> info = InfoFor(owner, iconSpriteName);
    info->startRound = round;
    EffectsOnTerrainManager::Instance()->AddWeapon(Position(), info);
    // Set before the picture is chosen, because StayInPictureOfOthers copies this list. It also
    // replaces a record left from an earlier use of the pooled object.
    effects = {info};
    if (IsSeen()) {
        ShowIdleEffect();
    } else {
        StayInPictureOfOthers();
        ObjectPoolHelper::ReturnToPool(&Owner());
    }
}

// Whoever sees a picture knows what awaits him there, so it lasts as long as the latest of those that it stands for.
void EffectOnTerrain::StayInPictureOfOthers() const {
    TerrainManager& terrain = *TerrainManager::Instance();
    for (const Ref<SceneObject>& picture : terrain.EffectList(weaponOnTerrainType)) {
        EffectOnTerrain* const other =
            terrain.IsNearby(picture, Position()) ? picture->GetInParents<EffectOnTerrain>() : nullptr;
        if (other && other->weaponType == weaponType) {
            // A picture due to last until round 4 stays until 6 if it takes in an effect that
            // does, but isn't cut short by one that ends in 3.
            other->lastRound = std::max(other->lastRound, lastRound);
            other->effects.insert(other->effects.end(), effects.begin(), effects.end());
        }
    }
}

// Effects that lie close to each other look like one.
bool EffectOnTerrain::IsSeen() const {
    TerrainManager& terrain = *TerrainManager::Instance();
    const bool isReplacing = weaponType != WeaponType::None;
    // Without idle effects there is nothing to draw, so the object goes back to the pool while its
    // record acts on.
    return !idleEffects.empty() &&
           (isReplacing
                ? terrain.IsNeedInstantiateIceOrFlameEffectOnTerrain(weaponOnTerrainType, weaponType, Position())
                : terrain.IsNeedInstantiateEffectOnTerrain(weaponOnTerrainType, Position()));
}

void EffectOnTerrain::ShowIdleEffect() {
    idleEffect = ObjectPoolHelper::TakeFromPool(RandomObject(idleEffects), &GetTransform());
    if (idleEffect) {
        idleEffect->GetTransform().SetLocalPosition(Vector3(0.0f));
        TerrainManager::Instance()->AddEffectOnTerrain(weaponOnTerrainType, idleEffect);
    }
}

void EffectOnTerrain::Level_OnRoundChanged(int round) {
    if (round > lastRound) {
        DeactivateAction();
    }
}

void EffectOnTerrain::DeactivateAction() {
    // The list is emptied before the records are ended. One that has run out already, or that
    // another picture ended, is found nowhere in the tables, and ending it again changes nothing.
    for (const auto& effect : std::exchange(effects, {})) {
        EffectsOnTerrainManager::Instance()->End(effect);
    }
    // Must come before the next line, which empties idleEffect.
    TerrainManager::Instance()->RemoveEffect(idleEffect, weaponOnTerrainType);
    WeaponEffect::MoveEffectAndDestroy(std::exchange(idleEffect, nullptr));
    ObjectPoolHelper::ReturnToPool(&Owner());
}
