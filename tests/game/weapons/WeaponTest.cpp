/*
 * Fires real weapon templates and checks what a weapon does besides ending: explosions, effects,
 * children, turns, reflections and the share of damage. Most tests launch a weapon through the
 * firing range, move it a few steps with Fly and then call one of its methods directly. The
 * results are read from the weapon itself or from the lists kept by the battle.
 */
#include "WeaponType.h"
#include "game/weapons/FiringRange.h"

namespace {

class WeaponTest : public FiringRange {
protected:
    // Moves only the weapons. The world stands still meanwhile, so a test that needs its time to
    // pass steps it separately.
    void Fly(int steps) {
        for (int i = 0; i < steps; ++i) {
            StepWeapons();
        }
    }
};

// After a bounce and a long hop, the enemy beside it is hurt, not the one where it bounced.
TEST_F(WeaponTest, TheFirstExplosionIsWhereTheWeaponIsAndTheNextWhereItHit) {
    WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, {0, 4000, 200}, 0, 3000);
    Fly(5);
    // Set by hand and far from the weapon, so that the two explosions can be told apart by their
    // places.
    weapon->CollidePosition = {-1000, GROUND, 200};
    weapon->WeaponDamage()->Explode(false, false);
    weapon->WeaponDamage()->Explode(false, false);
    ASSERT_EQ(battle->explosions.size(), 2u);
    EXPECT_EQ(battle->explosions[0].position, weapon->Position());
    EXPECT_EQ(battle->explosions[1].position, weapon->CollidePosition);
}

TEST_F(WeaponTest, TheIdleEffectOutlivesItsWeapon) {
    WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, {0, 4000, 200}, 0, 3000);
    weapon->WeaponEffect()->weaponEffects[WeaponEffectType::IdleEffect] =
        Resources::Load<SceneObject>("templates/effects/TrailShell");
    Fly(1);
    // The effect is given the weapon's transform to follow, yet it must not be destroyed together
    // with it.
    const Ref<SceneObject> idle = weapon->WeaponEffect()->PlayWeaponEffect(WeaponEffectType::IdleEffect,
                                                                           &weapon->GetTransform(), weapon->Position());
    ASSERT_EQ(weapon->WeaponEffect()->IdleEffect(), idle);
    weapon->SetIsNeedDestroy(true);
    DestroyNow(&weapon->Owner());
    ASSERT_TRUE(idle);
    EXPECT_TRUE(idle->IsActiveInHierarchy());
    // Gives the effect time to fade out. Until then it has to stay visible, although its weapon is
    // gone.
    world.Run(3);
    EXPECT_FALSE(idle->IsActiveInHierarchy()) << "back in its pool";
}

TEST_F(WeaponTest, AChildIsOfItsParentsKindAndJoinsTheMatch) {
    WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, {0, 4000, 200}, 0, 3000);
    weapon->weaponType = WeaponType::Splitter;
    const WeaponGeneral* const original =
        Resources::Load<SceneObject>("templates/weapons/FastBlast")->Get<WeaponGeneral>();
    // The template is of another type, so the type, the level and the owner can only have come
    // from the parent. The child waits in newWeapons and is not yet among the weapons that fly.
    WeaponGeneral* const child = weapon->CreateChild(original, {500, 4000, 200}, 2);
    ASSERT_EQ(battle->newWeapons.size(), 1u);
    EXPECT_EQ(battle->newWeapons.front(), child);
    EXPECT_EQ(child->Position(), Vector3(500, 4000, 200));
    EXPECT_EQ(child->WeaponLevel(), 3);
    EXPECT_EQ(child->weaponType, WeaponType::Splitter);
    EXPECT_EQ(child->TankOwner, owner);
    EXPECT_EQ(child->ParentWeapon, weapon);
    // The parent's id, a semicolon and the number given to CreateChild.
    EXPECT_EQ(child->WeaponId, "driver;2");
    EXPECT_EQ(weapon->CreateChild(nullptr, {}), nullptr);
}

TEST_F(WeaponTest, TurnsTowardsAPointAndReflectsOffTheGround) {
    WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, {0, 4000, 200}, 90, 3000);
    Fly(2);
    const Vector3 start = weapon->Position();
    // Ten steps later it must be as high as before and have covered 0.2 seconds at full speed, so
    // this turn leads along a straight line.
    weapon->TurnTowards(start + Vector3(4000, 0, 0), 0, 1);  // level with it, to the right
    Fly(10);
    EXPECT_NEAR(weapon->Position().y, start.y, 1);
    EXPECT_NEAR(weapon->Position().x - start.x, 0.2f * weapon->MovementsPhysics()->FullSpeed(), 1);

    struct Case {
        float slope, before, after;
    };
    // The angle afterwards is twice that of the slope minus the one before. A slope of 1 is 45
    // degrees, so -45 becomes 90 + 45 = 135.
    for (const Case& c : {Case{0, -60, 60}, {0, -90, 90}, {1, -90, 180}, {1, -45, 135}, {-1, -90, 0}}) {
        Shape([&](float x) { return GROUND + c.slope * x; });
        world.Step(0.02f);
        weapon->SetPosition({0, GROUND + 10, 200});
        weapon->TurnTo(c.before, 2000, 0);
        weapon->ReflectOffGround(0.5f, 700);
        // Taking the remainder makes 180 and -180 the same direction.
        EXPECT_NEAR(std::remainder(weapon->VelocityAngle() - c.after, 360), 0, 1) << c.slope << ", " << c.before;
        EXPECT_NEAR(weapon->Velocity(), 1000, 1);
    }
}

TEST_F(WeaponTest, FliesOnItsHeadOnlyInALoop) {
    // Two ways to turn a body that flies to the left: about x or about z. Both keep it upright,
    // but only the turn about z leaves its right side pointing right.
    for (const Vector3& turn : {Vector3(180, 0, 0), Vector3(0, 0, 180)}) {
        WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, {0, 4000, 200}, 150, 3000);
        weapon->MovementsPhysics()->turnToTheLeft = turn;
        const Transform& body = weapon->GetTransform();
        Fly(2);
        EXPECT_GT(body.Up().y, 0);
        EXPECT_EQ(body.Right().x > 0, turn.z == 180) << "what is written on it is read from the left";
        weapon->TurnTo(-30, 0, 0);
        EXPECT_GT(body.Up().y, 0);
        weapon->TurnTo(90, 0, 0);
        EXPECT_LT(body.Up().x, 0) << "as it was";
        // Leads on from straight up over to the left. Unlike a launch or a turn to a new angle,
        // bending does not set the body upright again, so it ends on its head.
        weapon->Bend(60, 1.0f / 60);
        EXPECT_LT(body.Up().y, 0);
    }
}

TEST_F(WeaponTest, MeetsATankThatItsNewWayLeadsTo) {
    const Vector3 target = AddTank(3000, true)->centerPoint->GetTransform().Position();
    WeaponGeneral* const weapon = Fire("parts/AirStrikeEmpty", 3, target - Vector3(1500, 0, 0), -45, 5000);
    Fly(1);  // the ground is close
    weapon->TurnTowards(target, 0, 0);
    // Thirty steps at 5000 are enough for 3000 units, twice the way to the tank, and it must still
    // be hit only once.
    Fly(30);
    EXPECT_EQ(battle->hits.size(), 1u);
}

// All of it up to where the plateau ends, and nothing at the edge.
TEST_F(WeaponTest, ABlastFallsOffWithTheDistance) {
    DamageInfo blast;
    blast.radius = 800;
    // The shares follow (1 - distance / 800) / maxForce, capped at 1: at 500 that is 0.375 / 0.75
    // = 0.5, and the plateau ends at 200. With a maxForce of 0 there is no plateau, and 400 gives
    // plainly 0.5.
    for (const auto& [plateau, distance, share] :
         {std::tuple(0.75f, 0.0f, 1.0f), std::tuple(0.75f, 200.0f, 1.0f), std::tuple(0.75f, 500.0f, 0.5f),
          std::tuple(0.75f, 800.0f, 0.0f), std::tuple(0.0f, 400.0f, 0.5f)}) {
        blast.maxForce = plateau;
        EXPECT_FLOAT_EQ(WeaponDamage::AddExplodeForce({distance, 0, 0}, blast), share) << distance;
    }
}

}  // namespace
