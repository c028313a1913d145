/*
 * A ray that sweeps from upright to one side, hits tanks along its length and turns the ground it
 * passes into glowing ground. At the start it shows itself, collects the ground points within
 * reach and sets a timer for the sweep. Each update then compares the present angle with the
 * points still left and with the tanks on the beam. The end of the sweep leads, after a delay, to
 * the removal of this ray and of its parent.
 */
#include "IrradiationEmpty.h"

#include "ArrayExtention.h"
#include "Beam.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "TweenRotation.h"

COMPONENT(IrradiationEmpty);

void IrradiationEmpty::LevelSettings::Describe(Fields& fields) {
    FIELDS(level, angle, speedPerAngle, rayLength, laserEffect);
}

void IrradiationEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(levelSettings, startRotationDelay, destroyDelay, rayDirection);
}

void IrradiationEmpty::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    // Without an entry for the level, the settings stay as they were.
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        settings = *own;
    }
    if (rayDirection) {
        const Vector3 end = rayDirection->LocalPosition();
        // Only the length follows the level; the other two coordinates are kept.
        rayDirection->SetLocalPosition({settings.rayLength, end.y, end.z});
    }
}

void IrradiationEmpty::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    ShowRay();
    // Needs the ray length of the level. The points are taken once, so ground that changes during
    // the sweep is not looked up again.
    GetAffectedPoints();
    // UpdateWeapon does not wait for this timer, so the ray can hit tanks while it still stands
    // upright.
    Scheduler::CallMethodWithDelay(
        this, [this] { StartRotation(); }, startRotationDelay);
}

// Rays are drawn upwards, and weapons to the right.
void IrradiationEmpty::ShowRay() {
    const Vector3 inFront = Position() - Vector3(0, 0, 10);
    ::WeaponEffect* const effect = WeaponEffect();
    if (!effect) {
        return;
    }
    if (SceneObject* const ray = effect->PlayWeaponEffect(settings.laserEffect, &GetTransform(), inFront)) {
        ray->GetTransform().SetLocalAngle(-90);
        ray->GetTransform().SetLocalScale(Vector3(1.0f));
    }
    glow = effect->PlayWeaponEffect(WeaponEffectType::SecondIdleEffect, &GetTransform(), inFront);
}

void IrradiationEmpty::GetAffectedPoints() {
    const TerrainBase& ground = *TerrainManager::Instance()->CurrentTerrain();
    for (int i = 1; i <= ground.GetGround().SurfaceCount(); ++i) {
        const Vector2 point = ground.SurfacePoint(i);
        if (Length(point - XY(Position())) < settings.rayLength) {
            points.push_back(point);
        }
    }
}

void IrradiationEmpty::BeforeDestroyActions() {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->LetGo(glow);
    }
}

void IrradiationEmpty::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    PlaceWeaponOnTerrain();
    RayHit();
}

void IrradiationEmpty::PlaceWeaponOnTerrain() {
    const float side = IsTurningLeft() ? -1.0f : 1.0f;
    const Vector2 ray = DirectionOf(GetTransform().Angle());
    std::erase_if(points, [&](Vector2 point) {
        const Vector2 way = point - XY(Position());
        // The cross product tells on which side of the ray a point lies. For a sweep to the right
        // and a point at (100, 0), an upright ray gives -100, not passed; at -10 degrees it gives
        // about 17, passed. The test of way.x is needed for the other half: a point at (-100, 0)
        // would count as passed from the start.
        const bool isPassed = side * way.x >= 0 && side * (ray.x * way.y - ray.y * way.x) >= 0;
        if (isPassed) {
            CreateWeaponOnTerrain(WithZ(point, Position().z));
        }
        // A passed point leaves the list, so each one makes ground glow just once.
        return isPassed;
    });
}

void IrradiationEmpty::RayHit() {
    for (const TankOnBeam& met : TanksAlong(Position(), GetTransform().Angle(), settings.rayLength)) {
        // These tanks are already being hit by the parent weapon and would otherwise suffer twice.
        if (!Contains(TanksWithPeriodicDamage, met.tank)) {
            HitWithBeam(*this, met);
        }
    }
}

void IrradiationEmpty::StartRotation() {
    PlayAudio(WeaponSoundType::IdleSound, GetTransform());
    const float turn = IsTurningLeft() ? settings.angle : -settings.angle;
    // The time grows with the angle: 180 degrees at 0.01 seconds each take 1.8 seconds, so the
    // pace is the same for wide and narrow sweeps.
    TweenRotation* const sweep = TweenRotation::SetRatation(Owner(), GetTransform().LocalAngles() + Vector3(0, 0, turn),
                                                            settings.angle * settings.speedPerAngle);
    sweep->SetOnFinishedDelegate([this] { OnDeadZoneEnd(); });
}

void IrradiationEmpty::OnDeadZoneEnd() {
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            SetIsNeedDestroy(true);
            // The parent has been kept for its rays, and the first ray to get here releases it.
            if (ParentWeapon) {
                ParentWeapon->SetIsNeedDestroy(true);
            }
        },
        destroyDelay);
}
