/*
 * Finds the living tanks that a ray meets, and deals one beam's touch to a tank.
 */
#include "Beam.h"

#include "Physics.h"
#include "Tank.h"
#include "WeaponCamera.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"

std::vector<TankOnBeam> TanksAlong(Vector3 from, float angle, float length) {
    std::vector<TankOnBeam> tanks;
    for (const RayHit& hit :
         Physics::RaycastAll(XY(from), DirectionOf(angle), length, LayerMask{"TankForWeaponCollisionChecking"})) {
        if (Tank* const tank = hit.collider->GetInParents<Tank>(); tank && tank->IsAlive()) {
            // The ray runs in the plane and knows no depth, so the point takes that of the beam's
            // start.
            tanks.push_back({tank, WithZ(hit.point, from.z)});
        }
    }
    return tanks;
}

void HitWithBeam(WeaponGeneral& weapon, const TankOnBeam& met) {
    if (weapon.WeaponDamage()) {
        weapon.WeaponDamage()->Hit(met.tank);
    }
    weapon.PlayEffectAt(WeaponEffectType::OnHit, met.point);
    ShakeCamera(CameraShakeType::EasyShake);
}
