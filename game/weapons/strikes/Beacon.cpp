/*
 * Handles a beacon that settles where it lands and divides after a delay, and the flames or shots
 * that wander around it. Beacon stops its own physics, digs, and passes the division on to Mark
 * through the scheduler; from level 3 on it adds one more weapon when the division is over.
 * BeaconEmpty places its position triggers at both sides of its start, can turn back horizontally,
 * and on collision acts through OnCollide before it is marked for destruction. FlameBeaconEmpty
 * has its own OnCollide, which also leaves a weapon and a decal.
 */
#include "Beacon.h"

#include "Scheduler.h"
#include "Sprite.h"
#include "TerrainManager.h"
#include "WeaponDamage.h"

COMPONENT(Beacon);
COMPONENT(BeaconEmpty);
COMPONENT(FlameBeaconEmpty);

void Beacon::Describe(Fields& fields) {
    Mark::Describe(fields);
    FIELDS(newSpriteName, thirdLevelAdditionalWeapon, thirdLevelAdditionalWeaponVelocityRatioOnStart);
}

void Beacon::CollisionActivity(const CollisionInfo& collision) {
    Activate(WeaponActivationType::Collision, &collision);
    PlayEffectHere(WeaponEffectType::OnCollision);
    if (isRotateToNormaleAfterCollide) {
        constexpr float UPRIGHT = 90;
        const float normal = GetCollideNormalAngle(CollideObjectType::Terrain);
        TurnTo(normal, 0, 0);
        // On flat ground the normal is 90 degrees and the picture is turned to 0. The flight angle
        // and the drawn angle are set separately, so this has to follow TurnTo.
        GetTransform().SetAngle(normal - UPRIGHT);  // it is drawn standing
    }
    if (collision.Tank && WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
    if (Sprite* const picture = GetInChildren<Sprite>(true)) {
        picture->SetSprite(newSpriteName);
    }
    EndAfter(markDestroyDelay);
}

void Beacon::DivideExplosionActivity() {
    // The ground changes and the beacon is held at once; just the division waits for
    // markActionDelay.
    IncreaseDecreaseTerrain();
    IsDisablePhysic = true;
    Scheduler::CallMethodWithDelay(
        this, [this] { Mark::DivideExplosionActivity(); }, markActionDelay);
}

void Beacon::AfterDivideAction() {
    constexpr int FIRST_LEVEL_WITH_MORE = 3;
    constexpr float UP = 90;
    if (WeaponLevel() < FIRST_LEVEL_WITH_MORE) {
        return;
    }
    if (WeaponGeneral* const weapon =
            CreateChild(thirdLevelAdditionalWeapon, Position() + Vector3(0, spawnOffsetY, 0))) {
        // The type is copied from the template, so that the child counts as that weapon and not as
        // whatever creating it has set.
        weapon->weaponType = thirdLevelAdditionalWeapon->weaponType;
        weapon->SetStartMoveParametrs(UP, 0, 0, thirdLevelAdditionalWeaponVelocityRatioOnStart);
    }
}

void BeaconEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(clampDistance, secondLevelClampDistance);
}

void BeaconEmpty::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    // Level 1 keeps its own distance. The choice has to be made before StartMovingAction, which
    // turns the distance into trigger positions.
    clampDistance = WeaponLevel() > 1 ? secondLevelClampDistance : clampDistance;
}

// The first of its Position triggers lies to the left of where it begins, all others to the right.
void BeaconEmpty::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    float side = -1;
    for (WeaponActivation* activation : Activations()) {
        if (activation->activationType == WeaponActivationType::Position) {
            // Half the distance to each side: from x 1000 with clampDistance 400 the triggers lie
            // at 800 and 1200. A third would share the place of the second.
            activation->activatePosition = Position() + Vector3(side * clampDistance / 2, 0, 0);
            side = 1;
        }
    }
}

void BeaconEmpty::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    // After the base update, so that any tilt it gives the picture is undone in the same step.
    StandUpright(GetTransform());
}

// Reverses left and right but keeps rise or fall: 30 degrees becomes 150.
void BeaconEmpty::PhysicActivity() { TurnTo(180 - VelocityAngle(), 0, 0); }

void BeaconEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    OnCollide();
    SetIsNeedDestroy(true);
}

void BeaconEmpty::OnCollide() {
    ExplosionActions();
    PlayEffectHere(WeaponEffectType::OnHit);
    IncreaseDecreaseTerrain();
}

void FlameBeaconEmpty::OnCollide() {
    ExplosionActions();
    // The weapon and the decal are placed before the ground at this point is changed.
    CreateWeaponOnTerrain(CollidePosition);
    TerrainManager::Instance()->AddDecalWithType(CollidePosition, decalType, decalScale);
    IncreaseDecreaseTerrain();
    PlayAudio(WeaponSoundType::OnCollision);
}
