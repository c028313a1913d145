/*
 * Weapons that bounce with a blast, a ram or a dig at their contacts. The shared CollisionActivity
 * lets the base react first and then makes crater and blast; Boulder goes past it and saves its
 * explosion for the end. Each kind supplies its bounces by level and its own way to relaunch.
 */
#include "BounceExplosion.h"

#include "WeaponCamera.h"
#include "WeaponDamage.h"

COMPONENT(BounceExplosion);
COMPONENT(Boulder);
COMPONENT(Bounsplode);
COMPONENT(MegaDigger);

// Unlike the version in Bounce, this one never looks at isTankBouncingAvailable, so a tank does
// not use up the remaining bounces.
void BounceExplosion::HandleCollision(const CollisionInfo& collision) {
    MoveToCollision(collision);
    CollisionActivity(collision);
}

void BounceExplosion::WeaponLevelActivity() {
    Bounce::WeaponLevelActivity();
    BouncesByLevel().Apply(WeaponLevel(), bounceCount);
}

void BounceExplosion::CollisionActivity(const CollisionInfo& collision) {
    Bounce::CollisionActivity(collision);
    IncreaseDecreaseTerrain();
    ExplosionActions();
}

void BounceExplosion::RunBack(float deviation) {
    // Taken from the full speed and not from the present one, so the loss does not add up from
    // bounce to bounce.
    const float launch = LaunchAngle(MovementsPhysics()->FullSpeed() * bounceDamping);
    // What was fired downhill comes up from the ground as well.
    TurnTo(180 - std::abs(launch) + deviation, Velocity(), 0);
}

void Boulder::Describe(Fields& fields) {
    BounceExplosion::Describe(fields);
    FIELDS(firstLevelBounceCount, secondLevelBounceCount, fourthLevelTerrainDestroyRadius);
}

void Boulder::CollisionActivity(const CollisionInfo& collision) {
    constexpr float PACE_ON_THE_GROUND = 2;
    deltaTimeMultiple = PACE_ON_THE_GROUND;
    // Calls Bounce directly, because the version in BounceExplosion would blow up at every touch.
    // A tank takes a plain hit instead.
    Bounce::CollisionActivity(collision);
    if (collision.Type == CollideObjectType::Tank && WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
}

void Boulder::Relaunch() {
    constexpr int LEVEL_OF_LARGE_END = 5;
    // currentBounce goes up only after Relaunch, hence the 1: with 3 bounces this holds when it is
    // 2. The wider radius is then in place for the blast in EndBouncing.
    if (currentBounce + 1 == bounceCount && WeaponLevel() >= LEVEL_OF_LARGE_END) {
        terrainDestroyRadius = fourthLevelTerrainDestroyRadius;
    }
    RunBack(0);
    ShakeCamera(CameraShakeType::EasyShake);
}

void Boulder::EndBouncing() {
    PlayEffectHere(WeaponEffectType::OnDivide);
    BlowUp();
    ShakeCamera(CameraShakeType::MediumShake);
}

void Bounsplode::Describe(Fields& fields) {
    BounceExplosion::Describe(fields);
    FIELDS(firstLevelBounceCount, secondLevelBounceCount, thirdLevelBounceCount);
}

// It goes on from above the crater, once the blast has met what it touched.
void Bounsplode::CollisionActivity(const CollisionInfo& collision) {
    constexpr float LIFT = 200;
    BounceExplosion::CollisionActivity(collision);
    SetPosition(Position() + Vector3(0, LIFT, 0));
}

void Bounsplode::Relaunch() {
    constexpr float PACE_OF_HOPS = 1.5f;
    constexpr float DEVIATION = 10;  // degrees between the extremes
    deltaTimeMultiple = PACE_OF_HOPS;
    // Centred on zero: a value of 0.8 turns the hop by 3 degrees, and 0.5 leaves it as it is. The
    // chance comes from the generator of the match, like the others that steer a flight.
    RunBack((Level().MatchRandom().Value() - 0.5f) * DEVIATION);
}

void MegaDigger::Describe(Fields& fields) {
    BounceExplosion::Describe(fields);
    FIELDS(velocityRatioOnStartBounce, firstLevelBounceCount, secondLevelBounceCount, fourthLevelBounceCount);
}

// One blast for what stands there, and one for what stands deeper.
void MegaDigger::CollisionActivity(const CollisionInfo& collision) {
    BounceExplosion::CollisionActivity(collision);
    IncreaseDecreaseTerrain();
    ExplosionActions();
}

void MegaDigger::Relaunch() {
    const bool isFirst = currentBounce == 0;
    // The first jump is given as a ratio with no speed, the later ones as a damped speed with no
    // ratio.
    TurnTo(90, isFirst ? 0 : Velocity() * bounceDamping, isFirst ? velocityRatioOnStartBounce : 0);
}
