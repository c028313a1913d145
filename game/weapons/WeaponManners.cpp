/*
 * Holds behaviour that the kinds of weapon share: filling the emitter, making children, turning,
 * bursting, hitting along a ray and vanishing. Helpers that need the emitter, the flight or the
 * damage look it up on each call and leave out that step when it is absent. A child takes its
 * level, type and owner from its parent and reaches the level through the queue of weapons to add.
 */
#include "CustomDebug.h"
#include "Emission.h"
#include "IBattleCamera.h"
#include "Physics.h"
#include "Tank.h"
#include "TweenRotation.h"
#include "VibrationManager.h"
#include "WeaponActivation.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"
#include "WeaponLevels.h"

void WeaponGeneral::TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) {
    ::Emission* const emitter = Emission();
    if (!emitter) {
        return;
    }
    // An empty list asks the emitter for its default and skips the clearing below; a filled list
    // replaces what the emitter held.
    if (spawnObjects.empty()) {
        emitter->AddDefaultEmittedObjectTemplate();
        return;
    }
    emitter->EmittedObjects.clear();
    for (const WeaponSpawnObjects& spawn : spawnObjects) {
        emitter->AddEmittedObjectTemplate(spawn.spawnWeapon, spawn.spawnWeaponCount);
    }
}

WeaponGeneral* WeaponGeneral::CreateChild(const WeaponGeneral* original, Vector3 position, int number) {
    WeaponGeneral* const child = Clone(original, GetTransform().Parent(), &position);
    if (!child) {
        return nullptr;
    }
    // The child is filled in before it is queued, so whoever takes it from the queue finds its
    // level, owner and parent in place.
    child->SetWeaponLevel(weaponLevel);
    child->weaponType = weaponType;
    child->TankOwner = TankOwner;
    child->DivideNumber = number;
    child->CreateWeaponId(WeaponId);
    child->ParentWeapon = this;
    Level().WeaponsAddQueue().push_back(child);
    return child;
}

void WeaponGeneral::ExpectAt(Vector3 place) {
    for (WeaponActivation* activation : Activations()) {
        if (activation->activationType == WeaponActivationType::Position) {
            activation->activatePosition = place;
        }
    }
}

void WeaponGeneral::TurnTo(float angle, float velocity, float velocityRatio) {
    // An angle of exactly 0 goes on as 360, the same direction under another number.
    ChangeMoveParametrs(angle == 0 ? 360.0f : angle, velocity, velocityRatio, 0);
}

float WeaponGeneral::AngleTo(Vector3 point) const { return AngleOf(XY(point - Position())); }

void WeaponGeneral::TurnTowards(Vector3 point, float velocity, float velocityRatio) {
    ::MovementsPhysics* const flight = MovementsPhysics();
    // A point at the weapon's own x and y gives no direction, so the course and the fly type then
    // stay as they are.
    if (flight && XY(point) != XY(Position())) {
        flight->weaponFlyType = WeaponFlyType::Direct;
        TurnTo(AngleTo(point), velocity, velocityRatio);
    }
}

float WeaponGeneral::ReflectOffGround(float damping, float lookFromAbove) {
    constexpr float FAR = 20'000;
    const float normal = GetCollideNormalAngle(CollideObjectType::All, FAR, Position() + Vector3(0, lookFromAbove, 0));
    // Mirrors the course about the normal: falling straight down at 270 onto flat ground with a
    // normal of 90 gives 180 - 270 - 180 = -270, which is 90, straight up.
    const float angle = 2 * normal - VelocityAngle() - 180;
    TurnTo(angle, Velocity() * damping, 0);
    return angle;
}

void WeaponGeneral::Spin(float moveAngle) {
    if (TweenRotation* const spin = Owner().GetInChildren<TweenRotation>(true)) {
        const float turn = std::abs(spin->endRotation.z);
        // The sign is set anew from the absolute value, so repeated calls do not flip it: positive
        // when moving left, otherwise negative.
        spin->endRotation.z = DirectionOf(moveAngle).x < 0 ? turn : -turn;
        spin->SetEnabled(true);
    }
}

void WeaponGeneral::Burst(const CollisionInfo& collision) {
    // Only a tank takes the direct hit; the terrain change and the explosion follow whatever was
    // struck.
    if (collision.Type == CollideObjectType::Tank) {
        if (WeaponDamage()) {
            WeaponDamage()->Hit(collision.Tank);
        } else {
            CustomDebug::LogWarning("WEAPON DAMAGE IS NULL");
        }
    }
    IncreaseDecreaseTerrain();
    ExplosionActions();
}

void WeaponGeneral::ShakeCamera(CameraShakeType type) {
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->ApplyShakeWithDuration(0.5f, 5, true, type, true);
    }
}

std::vector<WeaponGeneral::TankOnRay> WeaponGeneral::TanksAlong(Vector3 from, float angle, float length) {
    std::vector<TankOnRay> tanks;
    for (const RayHit& hit :
         Physics::RaycastAll(XY(from), DirectionOf(angle), length, LayerMask{"TankForWeaponCollisionChecking"})) {
        if (Tank* const tank = hit.collider->GetInParents<Tank>(); tank && tank->IsAlive()) {
            // The ray is flat, so the point gets its z back from the start. A tank with several
            // colliders on the ray is listed once for each, and a caller that wants it once has to
            // check.
            tanks.push_back({tank, WithZ(hit.point, from.z)});
        }
    }
    return tanks;
}

void WeaponGeneral::HitWithBeam(Tank& tank, Vector3 point) {
    if (WeaponDamage()) {
        WeaponDamage()->Hit(&tank);
    }
    PlayEffectAt(WeaponEffectType::OnHit, point);
    ShakeCamera(CameraShakeType::EasyShake);
}

void WeaponGeneral::Vanish() {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->ClearEffects();
    }
    // A scale of zero hides the weapon but leaves the object alive, so a routine started on it can
    // still finish.
    GetTransform().SetLocalScale(Vector3(0.0f));
}

std::vector<Ref<WeaponGeneral>> WeaponGeneral::EmittedObjects() const {
    return Emission() ? Emission()->EmittedObjects : std::vector<Ref<WeaponGeneral>>();
}

void WeaponGeneral::ExplodeHeavily() {
    VibrationManager::PlayVibration(VibrationType::NotificationError);
    if (WeaponDamage()) {
        WeaponDamage()->Explode(true, false);
    }
    PlayEffectHere(WeaponEffectType::OnExplosion);
}
