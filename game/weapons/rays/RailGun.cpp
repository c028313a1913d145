/*
 * Plays the shot as a timed routine instead of a flight. It finds the tanks on the line, draws the
 * beam, shakes the camera after 0.2 seconds, hits after another 0.2, and stays for railGunTime
 * before it asks for destruction. The targets are fixed at the start: a tank that leaves the line
 * in those 0.4 seconds is still hit, and one that enters it is not.
 */
#include "RailGun.h"

#include "Beam.h"
#include "EmissionTile.h"
#include "Tank.h"
#include "WeaponCamera.h"
#include "WeaponDamage.h"
#include "WeaponSeconds.h"

COMPONENT(RailGun);

void RailGun::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(railGunTime);
}

void RailGun::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    IsDisablePhysic = true;
}

void RailGun::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    StartRoutine(PhysicRoutine());
}

Routine RailGun::PhysicRoutine() {
    constexpr float BEFORE_SHAKE = 0.2f, BEFORE_HITS = 0.2f;
    const std::vector<Ref<Tank>> tanks = FindTanks();
    DrawBeam();
    co_await Seconds(BEFORE_SHAKE);
    ShakeCamera(CameraShakeType::MediumShake);
    co_await Seconds(BEFORE_HITS);
    HitTanks(tanks);
    co_await WeaponSeconds(railGunTime);
    SetIsNeedDestroy(true);
}

std::vector<Ref<Tank>> RailGun::FindTanks() const {
    std::vector<Vector3> points;
    std::vector<Ref<Tank>> tanks;
    for (const auto& [tank, point] : TanksAlong(Position(), WeaponAngle(), FAR)) {
        if (tank != TankOwner) {
            points.push_back(point);
            tanks.emplace_back(tank);
        }
    }
    if (!tanks.empty()) {
        // Both lists have the same order, so a point belongs to the tank with its index. A miss
        // raises no event.
        OnRailgunCollision(points, tanks);
    }
    return tanks;
}

void RailGun::DrawBeam() {
    constexpr float LENGTH = 25'000;
    if (EmissionTile* const beam = Get<EmissionTile>()) {
        beam->Emit(GetTransform(), Position(), LENGTH, {0, 0, WeaponAngle()});
    }
}

void RailGun::HitTanks(const std::vector<Ref<Tank>>& tanks) {
    for (Tank* tank : tanks) {
        // Tested again, since a tank may have gone during the waits.
        if (tank && WeaponDamage()) {
            WeaponDamage()->Hit(tank);
            PlayAudio(WeaponSoundType::OnCollissionForTank, tank->GetTransform());
            PlayEffectAt(WeaponEffectType::OnHit, tank->centerPoint->GetTransform().Position());
        }
    }
    // If the first tank is gone, the camera is not sent to another.
    if (!tanks.empty() && tanks.front()) {
        WatchPlace(tanks.front()->Position(), 1);
    }
}
