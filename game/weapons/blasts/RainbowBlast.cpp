/*
 * Looks along three parallel rays once, on impact, and remembers the living tanks it finds.
 * HitTanks, scheduled with hitDelta, then works from that list, so a tank that enters the rays
 * later is not hit. A delayed call stops the sound and ends the weapon after the level's lifeTime.
 */
#include "RainbowBlast.h"

#include "ArrayExtention.h"
#include "Beam.h"
#include "Scheduler.h"
#include "Tank.h"
#include "WeaponDamage.h"

COMPONENT(RainbowBlast);

void RainbowBlast::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(levelSettings, rayLength, leftRayPoint, rightRayPoint, centerRayPoint, hitDelta);
}

void RainbowBlast::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        settings = *own;
    }
}

void RainbowBlast::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    CastRays();
    PlayAudio(WeaponSoundType::AdditionalSound, GetTransform());
    Scheduler::ScheduleMethod(this, &RainbowBlast::HitTanks, hitDelta);
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            StopAudio(WeaponSoundType::AdditionalSound, GetTransform());
            SetIsNeedDestroy(true);
        },
        settings.lifeTime);
}

void RainbowBlast::CastRays() {
    // An origin that is not set falls back to the weapon's own position.
    for (const Ref<Transform>& origin : {leftRayPoint, rightRayPoint, centerRayPoint}) {
        for (const auto& [tank, point] :
             TanksAlong(origin ? origin->Position() : Position(), VelocityAngle(), rayLength)) {
            // A tank crossed by several rays is listed once, so each call of HitTanks hits it
            // once, and its effect shows at the first point found.
            if (!Contains(affectedTanks, tank)) {
                affectedTanks.push_back(tank);
                PlayEffectAt(WeaponEffectType::OnHit, point);
            }
        }
    }
}

void RainbowBlast::HitTanks() {
    for (Tank* tank : affectedTanks) {
        if (WeaponDamage()) {
            WeaponDamage()->Hit(tank);
        }
    }
}
