/*
 * Holds the numbers of a blow, scales them once from designers' units and hands the blow to the
 * battle. Awake and both getters go through the same guarded step, so whichever comes first does
 * the scaling.
 */
#include "DamageBase.h"

#include "IBattle.h"
#include "IBattleCamera.h"
#include "WeaponSound.h"

COMPONENT(DamageBase);

void DamageBase::Describe(Fields& fields) { FIELDS(damageInfo); }

const DamageInfo& DamageBase::GetDamageInfo() {
    InitStartDamageInfo();
    return damageInfo;
}

// Numbers set before the first scaling are still multiplied by it; set afterwards, they stay as
// given.
void DamageBase::SetDamageInfo(const DamageInfo& info) {
    damageInfo = info;
    damageInfo.damageInfoCount = info.damageInfoCount == 0 ? 1 : info.damageInfoCount;
}

const DamageInfo& DamageBase::StartDamageInfo() {
    InitStartDamageInfo();
    return startDamageInfo;
}

void DamageBase::InitStartDamageInfo() {
    if (!wasInitStartDamageInfo) {
        // ScaledInfo multiplies only while the flag is unset, so the flag follows it. A hitDamage
        // of 5 becomes 50 and stays 50.
        damageInfo = startDamageInfo = ScaledInfo();
        wasInitStartDamageInfo = true;
    }
}

DamageInfo DamageBase::ScaledInfo() const {
    DamageInfo scaled = damageInfo;
    if (!wasInitStartDamageInfo) {
        scaled.force *= DAMAGE_SCALE;
        scaled.explosionDamage *= SCALE;
        scaled.hitDamage *= SCALE;
    }
    return scaled;
}

void DamageBase::Deal(WeaponGeneral* weapon, Mine* mine, bool isWithShake, bool isWithTaptic) {
    IBattle::Current()->Explode(damageInfo, weapon, nullptr, mine);
    if (IBattleCamera* const camera = isWithShake ? IBattleCamera::Current() : nullptr) {
        constexpr float DURATION = 0.5f;
        // Back to designers' units: an explosionDamage of 300 shakes with an amplitude of 30.
        camera->ApplyShakeWithDuration(DURATION, damageInfo.explosionDamage / SCALE, isWithTaptic,
                                       damageInfo.cameraShakeType);
    }
    if (const WeaponSound* const sound = Get<WeaponSound>()) {
        sound->Play(WeaponSoundType::OnExplosion, damageInfo.position);
    }
}
