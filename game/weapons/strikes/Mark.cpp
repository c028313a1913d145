/*
 * Turns a thrown marker into a strike: contacts lead to hops, and when these are used up or it
 * falls almost straight, the marker settles. Settling freezes it and starts two delays, one to the
 * fall and one to its own end. LetFall then creates the weapons on slanting lines and gives each
 * its flight, the marker's position and its kind's extras.
 */
#include "Mark.h"

#include "GrenadeLauncherDivide.h"
#include "Scheduler.h"
#include "WeaponLevels.h"

COMPONENT(Mark);

void Mark::Describe(Fields& fields) {
    Bounce::Describe(fields);
    FIELDS(fallWeaponTemplate, fallItemCount, velocityRatioForEmitedObject, velocityAngleForEmitedObject, spawnOffsetY,
           spawnOffsetX, markActionDelay, markDestroyDelay, isRotateToNormaleAfterCollide, appendToNormaleAngle);
}

void Mark::TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) {
    if (Emission() && !IsAirStrikeWeapon(weaponType)) {
        Bounce::TakeSpawnObjects(spawnObjects);
    } else if (!spawnObjects.empty()) {
        // Later entries are ignored, and an empty list keeps the template and count already set.
        fallWeaponTemplate = spawnObjects.front().spawnWeapon;
        fallItemCount = spawnObjects.front().spawnWeaponCount;
    }
}

void Mark::CollisionActivity(const CollisionInfo& collision) {
    Bounce::CollisionActivity(collision);
    if (isRotateToNormaleAfterCollide) {
        TurnTo(GetCollideNormalAngle(CollideObjectType::Terrain) + appendToNormaleAngle, 0, 0);
    }
    PlayEffectHere(WeaponEffectType::OnCollision);
    if (collision.Type == CollideObjectType::Terrain) {
        const float normal = GetCollideNormalAngle(CollideObjectType::All, ABOVE_TANKS);
        // PrepareFallen later hands this rotation on to what falls; flat ground with a normal of
        // 90 gives 180.
        GetTransform().SetAngle(normal + 90);
    }
}

void Mark::BounceActivity() {
    const float angle = VelocityAngle();
    const bool isFallingStraight = angle > -95 && angle < -85;
    if (!HasBouncesLeft() || isFallingStraight) {
        AirStrikeActivity();
        return;
    }
    const float normal = GetCollideNormalAngle(CollideObjectType::All, ABOVE_TANKS);
    const bool isRisingToTheRight = normal > 90 && normal <= 180;
    // On flat ground, with a normal of 90, a fall at -45 leaves at 180 + 45 - 180 = 45.
    TurnTo(2 * normal + (isRisingToTheRight ? angle : -angle) - 180, Velocity() * bounceDamping, 0);
    ++currentBounce;
}

void Mark::AirStrikeActivity() {
    PlayEffectHere(WeaponEffectType::AdditionalEffect);
    PlayMarkWeaponSound();
    Settle();
}

void Mark::Settle() {
    // Both delays run from this moment, so markDestroyDelay has to be longer than markActionDelay
    // for the marker to stand when the fall begins.
    Scheduler::CallMethodWithDelay(
        this, [this] { LetFall(); }, markActionDelay);
    Stay();
}

void Mark::Stay() {
    IsDisablePhysic = true;
    PlayIdleEffect(&GetTransform());
    EndAfter(markDestroyDelay);
}

void Mark::PlayIdleEffect(Transform* root) {
    if (::WeaponEffect* const effect = root ? WeaponEffect() : nullptr) {
        effect->PlayWeaponEffect(WeaponEffectType::IdleEffect, root, root->Position());
    }
}

void Mark::BeforeDestroyActions() { PlayEffectHere(WeaponEffectType::OnActivate); }

void Mark::PlayMarkWeaponSound() { PlayAudio(WeaponSoundType::WeaponMarkSound); }

// Each starts on the line through the point where it is to arrive. The higher ones arrive later.
void Mark::LetFall() {
    const float fallAngle =
        velocityAngleForEmitedObject > 90 ? -velocityAngleForEmitedObject : velocityAngleForEmitedObject;
    const float slant = std::tan(fallAngle * DEGREES_TO_RADIANS);
    const float side = fallAngle > -90 ? -1.0f : 1.0f;
    for (int i = 0; i < fallItemCount; ++i) {
        const auto place = static_cast<float>(i - fallItemCount / 2);
        const float height = spawnOffsetY + spawnOffsetX * place;
        // With the defaults and three weapons, the heights are 3200, 3500 and 3800. At -85 degrees
        // the middle one starts about 306 to the left, which it makes up on the way down, and the
        // first and last arrive 300 to the right and left of the contact.
        const Vector3 start = CollidePosition + Vector3(spawnOffsetX * side * place + height / slant, height, 0);
        WeaponGeneral* const weapon = CreateChild(fallWeaponTemplate, start, i + 1);
        if (!weapon) {
            return;
        }
        weapon->ChangeMoveParametrs(velocityAngleForEmitedObject, 0, velocityRatioForEmitedObject, 0);
        if (::MovementsPhysics* const flight = weapon->MovementsPhysics()) {
            flight->weaponFlyType = WeaponFlyType::Direct;
        }
        weapon->ParentWeaponCachedPosition = Position();
        ChildEmitAction(*weapon);
        PrepareFallen(*weapon);
    }
}

void Mark::PrepareFallen(WeaponGeneral& weapon) {
    weapon.GetTransform().SetRotation(GetTransform().Rotation());
    if (GrenadeLauncherDivide* const launcher = dynamic_cast<GrenadeLauncherDivide*>(&weapon)) {
        launcher->RotateMuzzle();
    }
}
