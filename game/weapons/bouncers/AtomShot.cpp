/*
 * A ball that stops where its bounces end, charges up inside a ring of particles and then
 * explodes. Contacts with a tank after the last bounce start a loop of hits that runs beside the
 * countdown. The countdown owns the end: blast, crater, a short pause, then the particles and the
 * shot itself go.
 */
#include "AtomShot.h"

#include "AudioManager.h"
#include "Tank.h"
#include "WeaponDamage.h"

COMPONENT(AtomShot);
COMPONENT(AtomShotEmpty);

void AtomShot::Describe(Fields& fields) {
    BallBounce::Describe(fields);
    FIELDS(explosionDelay, spawnDistance, childDestoryDelay, damageDelay);
}

void AtomShot::CollisionActivity(const CollisionInfo& collision) {
    BallBounce::CollisionActivity(collision);
    // Asked after the base has dealt with the contact, so a bounce spent on it is already counted.
    if (HasBouncesLeft() || !collision.Tank) {
        return;
    }
    // Only the first tank starts the loop. A later one just replaces the target, so two loops
    // never hit at the same time.
    const bool isFirst = !hittedTank;
    hittedTank = collision.Tank;
    if (isFirst) {
        StartRoutine(PeriodicDamage());
    }
}

Routine AtomShot::PeriodicDamage() {
    while (true) {
        co_await Seconds(damageDelay);
        if (hittedTank && WeaponDamage()) {
            WeaponDamage()->Hit(hittedTank);
        }
    }
}

void AtomShot::WeaponActivity() {
    IsDisablePhysic = true;
    AudioManager::Instance()->PlayAudioWithKey("WeaponAdditionalSound_ATOM_CHARGE", Position());
    EmittParticles();
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->PlayWeaponEffect(WeaponEffectType::IdleEffect, &GetTransform(), Position());
    }
    StartRoutine(WaitTillExplosion());
}

// An odd number of them stands evenly around the middle. Each sets off across its radius.
void AtomShot::EmittParticles() {
    const std::vector<Ref<WeaponGeneral>> originals = EmittedObjects();
    // With 5 particles the step is 216 degrees, which gives 0, 216, 72, 288 and 144: evenly 72
    // apart, though neighbours in the list stand almost opposite each other. The lower bound of 1
    // keeps an empty list from dividing by zero.
    const float step = 180 + 180 / static_cast<float>(std::max<size_t>(originals.size(), 1));
    for (size_t i = 0; i < originals.size(); ++i) {
        const float angle = static_cast<float>(i) * step;
        const Vector3 start = Position() + WithZ(spawnDistance * DirectionOf(angle));
        WeaponGeneral* const particle = CreateChild(originals[i], start);
        if (!particle) {
            return;
        }
        particle->ParentWeaponCachedPosition = Position();
        particle->SetStartMoveParametrs(angle + 90, 0, 0, 0);
        particles.emplace_back(particle);
    }
}

Routine AtomShot::WaitTillExplosion() {
    co_await Seconds(explosionDelay);
    ExplosionActions();
    IncreaseDecreaseTerrain();
    co_await Seconds(childDestoryDelay);
    // The list holds references, and each is tested because a particle may have ended before its
    // shot.
    for (const Ref<WeaponGeneral>& particle : particles) {
        if (particle) {
            particle->SetIsNeedDestroy(true);
        }
    }
    SetIsNeedDestroy(true);
}

void AtomShotEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    if (collision.Tank && WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
}
