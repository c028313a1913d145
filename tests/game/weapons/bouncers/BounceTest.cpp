/*
 * Builds a bouncing weapon by hand and feeds it contacts directly, so a bounce can be checked
 * without a flight to a real obstacle. LaunchBounce adds the weapon and its collision trigger to
 * the Shell template before launching it, and ContactAt makes the contact, at the weapon's own
 * position, that the tests pass to HandleCollision.
 */
#include "Bounce.h"
#include "WeaponActivation.h"
#include "game/weapons/FiringRange.h"

namespace {

class BounceTest : public FiringRange {
protected:
    Bounce* LaunchBounce(float angle, float speed) {
        SceneObject* const object =
            Clone(Resources::Load<SceneObject>("templates/weapons/Shell"), &battle->GetTransform());
        Bounce* const weapon = object->Add<Bounce>();
        weapon->actionType = WeaponActionType::Bounces;
        weapon->bounceDamping = 0.5f;
        WeaponActivation* const trigger = object->Add<WeaponActivation>();
        trigger->activationType = WeaponActivationType::Collision;
        trigger->actionType = WeaponActionType::Bounces;
        trigger->collideType = CollideObjectType::All;
        Launch(object, 1, {0, GROUND + 300, 200}, angle, speed);
        return weapon;
    }
    static CollisionInfo ContactAt(const WeaponGeneral& weapon, CollideObjectType type) {
        CollisionInfo contact;
        contact.IntersectionPoint = weapon.Position();
        contact.Type = type;
        return contact;
    }
};

TEST_F(BounceTest, GoesBackAndForthUntilItsBouncesAreUsedUp) {
    Bounce* const weapon = LaunchBounce(60, 4000);
    Run(STEP);
    // Each contact turns the course by 180 degrees: 60 becomes -120, then 60 again. The weapon
    // must be alive before the third contact and end with it.
    for (const float angle : {-120, 60, -120}) {
        EXPECT_FALSE(weapon->IsNeedDestroy());
        const float speed = weapon->Velocity();
        weapon->HandleCollision(ContactAt(*weapon, CollideObjectType::Terrain));
        EXPECT_NEAR(weapon->VelocityAngle(), angle, 0.1f);
        // A damping of 0.5 leaves a quarter of the speed, so 4000 would go to 1000, 250 and 62.5.
        // No step runs between the contacts, so only the bounce changes it.
        EXPECT_NEAR(weapon->Velocity(), speed / 4, 1);
    }
    EXPECT_TRUE(weapon->IsNeedDestroy());
}

TEST_F(BounceTest, EndsAtATankThatItMustNotBounceOff) {
    Bounce* const weapon = LaunchBounce(60, 4000);
    weapon->isTankBouncingAvailable = false;
    Run(STEP);
    weapon->HandleCollision(ContactAt(*weapon, CollideObjectType::Tank));
    EXPECT_TRUE(weapon->IsNeedDestroy());
}

}  // namespace
