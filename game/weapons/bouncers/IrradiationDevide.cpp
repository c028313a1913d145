#include "IrradiationDevide.h"

#include "ArrayExtention.h"
#include "Emission.h"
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
    GetTransform().SetLocalScale(Vector3(0.0f));
    StartRoutine(EmittWeapon());
}

void IrradiationDevide::CastCircleRaycast() {
    std::vector<Ref<Tank>>& tanks = tanksWithPeriodicDamage;
    for (const Collider* collider : Physics::OverlapCircle(XY(Position()), tankDetectRadius)) {
        Tank* const tank = collider->GetInParents<Tank>();
        if (tank && tank->IsAlive() && !Contains(tanks, tank)) {
            tanks.emplace_back(tank);
        }
    }
    StartRoutine(ApplyDamage());
}

Routine IrradiationDevide::ApplyDamage() {
    while (WeaponDamage()) {
        co_await Seconds(tankHitDelay);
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
    const int pairs = Emission() ? static_cast<int>(Emission()->EmittedObjects.size()) / 2 : 0;
    bool hasRays = false;
    for (int pair = 0; pair < pairs; ++pair) {
        if (pair > 0) {
            co_await Seconds(emittDelay);
        }
        const float aside = distanceBetweenEmittedWeapons / 2;
        hasRays = EmittRay(aside, 1) && EmittRay(-aside, 2);
    }
    if (!hasRays) {
        SetIsNeedDestroy(true);
    }
}

bool IrradiationDevide::EmittRay(float aside, int number) {
    const std::vector<Ref<WeaponGeneral>>& templates = Emission()->emittedObjectsTemplates;
    WeaponGeneral* const ray =
        templates.empty() ? nullptr : CreateChild(templates.front(), Position() + Vector3(aside, 0, 0), number);
    if (!ray) {
        return false;
    }
    ray->IsDisablePhysic = true;
    if (IrradiationEmpty* const sweeping = dynamic_cast<IrradiationEmpty*>(ray)) {
        sweeping->TanksWithPeriodicDamage = tanksWithPeriodicDamage;
    }
    ray->SetStartMoveParametrs(90, 0, 0, 0);
    return true;
}
