#include "RailGun.h"

#include "EmissionTile.h"
#include "IBattleCamera.h"
#include "Tank.h"
#include "WeaponDamage.h"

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
    constexpr float DELAY_SCALE = 0.4f;
    constexpr float BEFORE_SHAKE = 0.2f, BEFORE_HITS = 0.2f;
    const std::vector<Ref<Tank>> tanks = FindTanks();
    DrawBeam();
    co_await Seconds(BEFORE_SHAKE);
    ShakeCamera(CameraShakeType::MediumShake);
    co_await Seconds(BEFORE_HITS);
    HitTanks(tanks);
    co_await Seconds(railGunTime * DELAY_SCALE);
    SetIsNeedDestroy(true);
}

std::vector<Ref<Tank>> RailGun::FindTanks() const {
    constexpr float REACH = 20'000;
    std::vector<Vector3> points;
    std::vector<Ref<Tank>> tanks;
    for (const auto& [tank, point] : TanksAlong(Position(), WeaponAngle(), REACH)) {
        if (tank != TankOwner) {
            points.push_back(point);
            tanks.emplace_back(tank);
        }
    }
    if (!tanks.empty()) {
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
        if (tank && WeaponDamage()) {
            WeaponDamage()->Hit(tank);
            PlayAudio(WeaponSoundType::OnCollissionForTank, tank->GetTransform());
            PlayEffectAt(WeaponEffectType::OnHit, tank->centerPoint->GetTransform().Position());
        }
    }
    IBattleCamera* const camera = IBattleCamera::Current();
    if (camera && !tanks.empty() && tanks.front()) {
        camera->SetPosition({.Duration = 1,
                             .Position = tanks.front()->Position(),
                             .InputCameraState = CameraState::ViewTankDamageFromMe},
                            true);
        Level().SetCameraFollow(false);
    }
}
