/*
 * A ball that turns into a source of radiation once its bounces are spent. It gathers the living
 * tanks around it a single time, then runs two routines side by side: one hits those tanks again
 * and again, the other sends out rays in pairs. The rays get the same list of tanks, and the
 * weapon must live on as their parent until one of them ends it.
 */
#include "IrradiationDevide.h"

#include "ArrayExtention.h"
#include "IrradiationEmpty.h"
#include "Physics.h"
#include "Tank.h"
#include "WeaponDamage.h"

COMPONENT(IrradiationDevide);

void IrradiationDevide::Describe(Fields& fields) {
    BallBounce::Describe(fields);
    FIELDS(distanceBetweenEmittedWeapons, emittDelay, startEmissionDelay, tankDetectRadius, tankHitDelay);
}

void IrradiationDevide::WeaponActivity() {
    IsDisablePhysic = true;
    CastCircleRaycast();
    ExplosionActions();
    // Shrinks it out of sight, while the object stays to run its routines.
    GetTransform().SetLocalScale(Vector3(0.0f));
    StartRoutine(EmittWeapon());
}

void IrradiationDevide::CastCircleRaycast() {
    for (const Collider* collider : Physics::OverlapCircle(XY(Position()), tankDetectRadius)) {
        Tank* const tank = collider->GetInParents<Tank>();
        // A tank can have several colliders in the circle; it must enter the list once, or it
        // would be hit several times in each round.
        if (tank && tank->IsAlive() && !Contains(tanksWithPeriodicDamage, tank)) {
            tanksWithPeriodicDamage.emplace_back(tank);
        }
    }
    StartRoutine(ApplyDamage());
}

Routine IrradiationDevide::ApplyDamage() {
    while (WeaponDamage()) {
        co_await Seconds(tankHitDelay);
        // Goes through a copy, so a change to the list during a hit cannot upset the loop.
        for (const Ref<Tank>& tank : std::vector(tanksWithPeriodicDamage)) {
            if (tank) {
                WeaponDamage()->Hit(tank);
            }
        }
    }
}

// The first ray that has finished its sweep ends this weapon, and with it the pairs to come.
Routine IrradiationDevide::EmittWeapon() {
    co_await Seconds(startEmissionDelay);
    const std::vector<Ref<WeaponGeneral>> originals = EmittedObjects();
    bool hasRays = false;
    // Steps through the pairs by their second member: 5 originals give 0 with 1 and 2 with 3, and
    // the fifth is left out. The pause comes only between pairs.
    for (size_t second = 1; second < originals.size(); second += 2) {
        if (second > 1) {
            co_await Seconds(emittDelay);
        }
        const float aside = distanceBetweenEmittedWeapons / 2;
        // With a distance of 50 the rays stand 25 to the right and 25 to the left. If the first
        // one cannot be made, the second is not tried.
        hasRays = EmittRay(originals[second - 1], aside, 1) && EmittRay(originals[second], -aside, 2);
    }
    if (!hasRays) {
        SetIsNeedDestroy(true);
    }
}

bool IrradiationDevide::EmittRay(const WeaponGeneral* original, float aside, int number) {
    WeaponGeneral* const ray = CreateChild(original, Position() + Vector3(aside, 0, 0), number);
    if (!ray) {
        return false;
    }
    ray->IsDisablePhysic = true;
    if (IrradiationEmpty* const sweeping = dynamic_cast<IrradiationEmpty*>(ray)) {
        // Handed over before the ray starts, so that it spares these tanks from the outset.
        sweeping->TanksWithPeriodicDamage = tanksWithPeriodicDamage;
    }
    ray->SetStartMoveParametrs(90, 0, 0, 0);
    return true;
}
