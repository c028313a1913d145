/*
 * Saucer holds its angle at 0, and the two probe weapons build on it. ProbeBase bursts and changes
 * the terrain where it collides. Probe sets off sideways at launch, casts a ray straight down
 * after every move, and ends in OnWeaponEnd, which is reached from its timer as well as from a
 * collision. Its looping parts, the sound and the ray's effect, are given up in
 * BeforeDestroyActions.
 */
#include "Probe.h"

#include "Beam.h"
#include "Scheduler.h"
#include "Tank.h"

COMPONENT(ProbeBase);
COMPONENT(Probe);

void Saucer::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    // After the base update, so that no turn made there remains.
    GetTransform().SetAngle(0);
}

void Saucer::CollisionActivity(const CollisionInfo& collision) {
    // Before the base call this time, so that the base handles the collision with the weapon
    // already upright.
    GetTransform().SetAngle(0);
    WeaponGeneral::CollisionActivity(collision);
}

void ProbeBase::CollisionActivity(const CollisionInfo& collision) {
    Saucer::CollisionActivity(collision);
    PlayEffectHere(WeaponEffectType::OnExplosion);
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}

void Probe::Describe(Fields& fields) {
    Saucer::Describe(fields);
    FIELDS(afterActivateSpeed, flyingTimeFirstLevel, flyingTimeSecondLevelAndHigher);
}

// The first one goes on to the right if the shot did; all others go to the left.
void Probe::StartMovingAction() {
    Saucer::StartMovingAction();
    // Folds the angle into -180 to 180: 350 becomes -10 and counts as right, 200 becomes -160 and
    // counts as left. Straight up (90) is right, straight down (-90) is left. Without movement
    // physics it is 0, so right.
    const float launch = MovementsPhysics() ? std::remainder(MovementsPhysics()->StartVelocityAngle(), 360.0f) : 0.0f;
    const bool isToTheRight = DivideNumber == 1 && launch > -90 && launch <= 90;
    SetStartMoveParametrs(isToTheRight ? 0 : 180, 0, 0, afterActivateSpeed);
    PlayAudio(WeaponSoundType::AdditionalSound, GetTransform());
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->PlayWeaponEffect(WeaponEffectType::IdleEffect, &GetTransform(), Position());
        onTerrainHitEffect = effect->PlayWeaponEffect(WeaponEffectType::OnDivide, &GetTransform(), Position());
    }

    constexpr float WARNING = 0.3f;
    const float flyingTime = WeaponLevel() == 1 ? flyingTimeFirstLevel : flyingTimeSecondLevelAndHigher;
    const auto warn = [this] {
        if (::WeaponEffect* const effect = WeaponEffect()) {
            effect->PlayWeaponEffect(WeaponEffectType::SecondIdleEffect, &GetTransform(), Position());
        }
    };
    // With the default times the warning comes at 0.7 seconds and the end at 1 on the first level,
    // and at 1.7 and 2 on higher ones.
    Scheduler::CallMethodWithDelay(this, warn, flyingTime - WARNING);
    Scheduler::CallMethodWithDelay(
        this, [this] { OnWeaponEnd(); }, flyingTime);
}

void Probe::UpdateWeapon(float deltaTime) {
    Saucer::UpdateWeapon(deltaTime);
    RecalculateRay();
}

void Probe::RecalculateRay() {
    constexpr float DOWN = -90;
    // The ray does not stop at the first tank: each one below is hit, except the shooter's own.
    for (const TankOnBeam& met : TanksAlong(Position(), DOWN, FAR)) {
        if (met.tank != TankOwner) {
            HitWithBeam(*this, met);
        }
    }
    // Where the ray meets nothing, the effect waits at the probe itself.
    if (onTerrainHitEffect) {
        onTerrainHitEffect->GetTransform().SetPosition(
            GetCollidePosition(CollideObjectType::All, FAR, DOWN).value_or(Position()));
    }
}

void Probe::CollisionActivity(const CollisionInfo& collision) {
    Saucer::CollisionActivity(collision);
    OnWeaponEnd();
}

void Probe::OnWeaponEnd() {
    ExplosionActions();
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}

void Probe::BeforeDestroyActions() {
    StopAudio(WeaponSoundType::AdditionalSound, GetTransform());
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->LetGo(onTerrainHitEffect);
    }
}
