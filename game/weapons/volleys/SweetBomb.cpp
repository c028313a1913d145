/*
 * Lays explosions along a spiral, one after another, around the place where the bomb came down.
 * The bomb itself stays alive but invisible until its routine has placed the last child. Each
 * child's number then decides its colour and size.
 */
#include "SweetBomb.h"

#include "Scheduler.h"
#include "Tank.h"
#include "WeaponDamage.h"

COMPONENT(SweetBomb);
COMPONENT(SweetBombEmpty);

void SweetBomb::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(startSpawnAngle, startSpawnDistance, spawnDistanceDelta, spawnTimeDelta);
}

void SweetBomb::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    Spin(VelocityAngle());
}

void SweetBomb::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    const int count = static_cast<int>(EmittedObjects().size());
    const bool isLeftOfOwner = TankOwner && Position().x < TankOwner->Position().x;
    // Spread over one step less than there are children, so the last completes the circle: 9
    // children stand 45 degrees apart. A single child gets 0, which avoids a division by zero.
    const float step = count > 1 ? 360 / static_cast<float>(count - 1) : 0.0f;
    // To the left of its owner the spiral runs the other way round.
    StartRoutine(SpawnExplosions(isLeftOfOwner ? -step : step));
    // Hidden rather than destroyed, because the routine still needs the bomb.
    GetTransform().SetLocalScale(Vector3(0.0f));
}

Routine SweetBomb::SpawnExplosions(float spawnAngleDelta) {
    constexpr int FIRST_LEVEL_WITH_LAST_BANG = 3;
    // A copy of its own, as the routine is suspended between children.
    const std::vector<Ref<WeaponGeneral>> originals = EmittedObjects();
    for (int i = 0; i < static_cast<int>(originals.size()); ++i) {
        const auto step = static_cast<float>(i);
        const float angle = startSpawnAngle + spawnAngleDelta * step;
        // With the defaults the first child lies 300 away and the third 500.
        const Vector2 aside = DirectionOf(angle) * (startSpawnDistance + spawnDistanceDelta * step);
        // All are made from the first entry; the others only add to the count. An empty list never
        // gets here.
        if (WeaponGeneral* const child = CreateChild(originals.front(), Position() + WithZ(aside), i + 1)) {
            child->IsDisablePhysic = true;
            child->SetStartMoveParametrs(angle, 0, 0, 0);
        }
        co_await Seconds(spawnTimeDelta);
    }
    if (WeaponLevel() >= FIRST_LEVEL_WITH_LAST_BANG) {
        ExplosionActions();
    }
    SetIsNeedDestroy(true);
}

void SweetBombEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(explosionSizeDecreaseCoeff);
}

void SweetBombEmpty::ExplosionActions() {
    if (WeaponDamage()) {
        WeaponDamage()->Explode(true, true);
    }
    const WeaponEffectType colour =
        DivideNumber % 2 == 0 ? WeaponEffectType::AdditionalEffect : WeaponEffectType::SecondAdditionalEffect;
    if (SceneObject* const effect = WeaponEffect() ? WeaponEffect()->PlayOnTerrain(colour, Position()) : nullptr) {
        // At 10, the third explosion is scaled to 0.3 and the tenth to 1.
        const float size = static_cast<float>(DivideNumber) / explosionSizeDecreaseCoeff;
        for (Transform* part : effect->GetTransform().Children()) {
            part->SetLocalScale(Vector3(size));
        }
    }
    SetIsNeedDestroy(true);
}
