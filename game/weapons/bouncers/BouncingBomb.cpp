/*
 * A bomb that explodes at each landing and leaps on at a fixed angle and speed. The first landing
 * settles the side to which it hops, and the level settles how often.
 */
#include "BouncingBomb.h"

#include "LevelBands.h"
#include "Tank.h"

COMPONENT(BouncingBomb);

void BouncingBomb::Describe(Fields& fields) {
    Bounce::Describe(fields);
    FIELDS(newVelocity, newAngle, FirstLevelBounceCount, SecondLevelBounceCount, FourthLevelBounceCount,
           SixthLevelBounceCount, shellScaleCoeff, shell);
}

void BouncingBomb::WeaponLevelActivity() {
    constexpr int LAST_LEVEL = 6;
    Bounce::WeaponLevelActivity();
    // LevelBands takes three values, so the last level gets its own count by replacing the third
    // one.
    const int manyBounces = WeaponLevel() == LAST_LEVEL ? SixthLevelBounceCount : FourthLevelBounceCount;
    LevelBands<int>{FirstLevelBounceCount, SecondLevelBounceCount, manyBounces}.Apply(WeaponLevel(), bounceCount);
}

void BouncingBomb::CollisionActivity(const CollisionInfo& collision) {
    // Away from its tank, on the side of its first landing.
    if (!isNewAngleTuned && TankOwner && TankOwner->Position().x > collision.IntersectionPoint.x) {
        // Mirrors the leap: 60 becomes 120. The flag allows this once, or later landings would
        // turn the bomb around again.
        newAngle = 180 - newAngle;
    }
    isNewAngleTuned = true;
    WeaponLevelActivity();
    IncreaseDecreaseTerrain();
    ExplosionActions();
    Bounce::CollisionActivity(collision);
}

void BouncingBomb::Relaunch() {
    TurnTo(newAngle, newVelocity * UNITS_PER_METRE, 0);
    if (shell) {
        // The factor builds up: at 0.8 the shell has 0.64 of its size after two hops.
        shell->SetLocalScale(shell->LocalScale() * shellScaleCoeff);
    }
}
