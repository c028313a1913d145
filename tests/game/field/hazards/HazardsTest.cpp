/*
 * Checks what lies on the ground and acts on tanks: burning, icy and radiating ground, repairs,
 * mines and shield barriers. The fixture loads the manager of these effects on top of the level
 * battlefield and puts one tank of the left team at x 0. Tests lay effects or mines with the
 * helpers and then move the battle on with EnterRound, since effects do their work and run out as
 * rounds change. What they did is read from the counters of the quiet battle, from the flags of
 * the tank and from the terrain's lists of pictures.
 */
#include "DamageBase.h"
#include "EffectOnTerrain.h"
#include "EffectsOnTerrainManager.h"
#include "Mine.h"
#include "TankDefensiveProtocol.h"
#include "TankShieldBarrier.h"
#include "game/field/tank/BattleFixture.h"

namespace {

constexpr float STEP = 0.02f;

class HazardsTest : public BattleFixture {
protected:
    void SetUp() override {
        BattleFixture::SetUp();
        manager = Clone(Resources::Load<SceneObject>("templates/managers/EffectsOnTerrainManager"))
                      ->Get<EffectsOnTerrainManager>();
        tank = AddTank(0);
        world.Step(STEP);
    }
    // At level 1.
    EffectOnTerrain* Lay(const char* name, float x) {
        // The same depth as the tanks of BattleFixture, which stand at z 240.
        const Vector3 place(x, GROUND, 240);
        const SceneObject* const original =
            Resources::Load<SceneObject>(std::string("templates/weapons/ground/") + name);
        SceneObject* const object = Clone(original, &terrain->CurrentTerrain()->GetTransform(), &place);
        EffectOnTerrain* const effect = object->Get<EffectOnTerrain>();
        effect->SetEffectOnTerrainLevel(1);
        // The round of laying is passed along, so a test that lays something later must have
        // brought battle->round up to date first.
        effect->AddWeaponsOnTerrain(tank, "", battle->round);
        return effect;
    }
    Mine* LayMine(float x, float reach) {
        const Vector3 place(x, GROUND, 240);
        Mine* const mine = Clone(Resources::Load<SceneObject>("templates/weapons/parts/Mine"),
                                 &terrain->CurrentTerrain()->GetTransform(), &place)
                               ->Get<Mine>();
        // The reach is set for each mine, so that a test decides which neighbours its blast gets
        // to.
        mine->Get<DamageBase>()->damageInfo.radius = reach;
        return mine;
    }
    void EnterRound(int round) {
        // The order matters: listeners to the change of round still find the old number in
        // battle->round, and the damage is cleared between the two events, so groundDamage
        // afterwards holds just what the start of the turn has dealt.
        IBattle::OnRoundChanged(round);
        battle->round = round;
        battle->groundDamage = 0;
        IBattle::OnLevelStateChanged(LevelState::FirstTeamTargeting, LevelState::BonusTime);
    }
    TankShieldBarrier* RaiseBarrier(Tank& owner, int points, int rounds) {
        // The barrier is centred on the tank's centre point and hangs below the tank, so it moves
        // along with its owner.
        const Vector3 place = owner.centerPoint->GetTransform().Position();
        auto* const barrier =
            Clone(Resources::Load<SceneObject>("templates/tanks/TankShieldBarrier"), &owner.GetTransform(), &place)
                ->Get<TankShieldBarrier>();
        // The owner gets its pointer before the barrier is set up; the barrier's end must clear it
        // again.
        owner.tankShieldBarrier = barrier;
        barrier->SetShieldBarrier(owner, battle->round, rounds, points, 700, 1);
        return barrier;
    }

    EffectsOnTerrainManager* manager = nullptr;
    Tank* tank = nullptr;
};

TEST_F(HazardsTest, FireHurtsWhoBeginsATurnInItUntilItsRoundsAreOver) {
    Tank* const beside = AddTank(1000, true);
    constexpr float POINTS_BELOW = 6;
    const float damage = POINTS_BELOW * Lay("Fire", 0)->Get<DamageBase>()->GetDamageInfo().hitDamage;
    // Laid before round 2, the fire hurts in that round and is over in round 3. The tank 1,000
    // away stays unhurt in both.
    for (int round = 2; round <= 3; ++round) {
        EnterRound(round);
        EXPECT_FLOAT_EQ(battle->groundDamage, round == 2 ? damage : 0) << "round " << round;
        EXPECT_EQ(tank->IsOnDamagedTerrainEffect, round == 2);
        EXPECT_FALSE(beside->IsOnDamagedTerrainEffect);
    }
}

TEST_F(HazardsTest, GroundIsSeenToBurnForAsLongAsItDoes) {
    // A reference to the live list, so each check below sees its present state.
    const std::vector<Ref<SceneObject>>& pictures = terrain->EffectList(WeaponOnTerrainType::IceAndFlame);
    Lay("Fire", 0);
    EnterRound(2);
    Lay("Fire", 50);  // two pictures wouldn't be told apart
    EXPECT_EQ(pictures.size(), 1u);
    // The first fire is over by now and the one laid in round 2 still burns, so the shared picture
    // has to outlive the fire it was made for.
    EnterRound(3);
    EXPECT_GT(battle->groundDamage, 0);
    EXPECT_EQ(pictures.size(), 1u);
    EnterRound(4);
    EXPECT_EQ(battle->groundDamage, 0);
    EXPECT_TRUE(pictures.empty());
}

TEST_F(HazardsTest, ALaterEffectTakesTheGroundOfAnEarlierOne) {
    // All three lie at the same place, so just the last one, the smoke, may act on the tank: no
    // damage from the acid, but cover from the smoke.
    Lay("Acid", 0);
    Lay("Ice", 0);
    Lay("Smoke", 0);
    EnterRound(2);
    EXPECT_EQ(battle->groundDamage, 0);
    EXPECT_FALSE(tank->IsOnDamagedTerrainEffect);
    EXPECT_TRUE(tank->IsInSmoke());
}

// Far from the fire, the tank stands at the edge of the radiation whose picture gives way to it.
TEST_F(HazardsTest, NothingActsWhosePictureIsGone) {
    for (const bool hasNeighbour : {false, true}) {
        // A radiation at 220 is far enough from the fire at 540 to keep its picture, and the tank
        // is within its reach too.
        if (hasNeighbour) {
            Lay("Radiation", 220);
        }
        Lay("Radiation", 400);
        Lay("Radiation", 420);  // has no picture of its own
        EnterRound(battle->round + 1);
        const float damage = battle->groundDamage;
        EXPECT_GT(damage, 0);
        Lay("Fire", 540);
        EnterRound(battle->round + 1);
        // Without the neighbour the fire ends all radiation. With it the damage stays the same as
        // before, so overlapping radiations don't add up.
        EXPECT_EQ(battle->groundDamage, hasNeighbour ? damage : 0);
        EXPECT_EQ(terrain->EffectList(WeaponOnTerrainType::Radiation).size(), hasNeighbour ? 1u : 0u);
    }
}

TEST_F(HazardsTest, ATankIsFrozenOnlyWhileIceLiesBelowIt) {
    Tank* const beside = AddTank(1500, true);
    Lay("Ice", 0);
    // Both tanks are frozen by hand. The next round thaws the one that has no ice below it and
    // leaves the other for as long as the ice lasts.
    tank->Freeze(FreezeType::CantMove);
    beside->Freeze(FreezeType::CantMove);
    EnterRound(2);
    EXPECT_TRUE(tank->IsFrozenCantMove());
    EXPECT_FALSE(beside->IsFrozenCantMove());
    EnterRound(3);
    EXPECT_FALSE(tank->IsFrozenCantMove());
    EXPECT_FALSE(tank->Engine()->IsEngineFrozen());
}

TEST_F(HazardsTest, ARepairHelpsOnceInATurn) {
    tank->SetHealthPoints(500);
    Lay("Repair", 0);
    EnterRound(2);
    // EnterRound raises two events, and they may bring no more than one repair between them.
    EXPECT_EQ(battle->repairs, 1);
}

TEST_F(HazardsTest, WhatLiesOnTheGroundFollowsItDown) {
    const EffectOnTerrain* const fire = Lay("Fire", 0);
    world.Step(STEP);
    world.Step(STEP);
    terrain->DecreaseTerrain({0, GROUND, 0}, 2, DecalType::None, 1, BezierPlatformType::SmallExplodeCrater, 0, false);
    world.Run(1);
    // The ground sinks by the radius of 2 times the terrain's scale. Sideways the fire may shift
    // by no more than half the distance between two points, give or take 1.
    EXPECT_NEAR(fire->Position().y, GROUND - 2 * terrain->CurrentTerrain()->terrainScale, 5);
    EXPECT_NEAR(fire->Position().x, 0, terrain->CurrentTerrain()->PointDistance() / 2 + 1);
}

TEST_F(HazardsTest, MinesSetEachOtherOffAndEachOnlyOnce) {
    // The first mine reaches the second, 500 away, but not the third, 1,000 away. The second
    // reaches just 300, so the chain ends there.
    Mine* const first = LayMine(3000, 600);
    Mine* const second = LayMine(3500, 300);
    Mine* const third = LayMine(4000, 300);
    DamageInfo shot;
    // The shot is 100 from the first mine along x. Its z differs as well, which must not count:
    // with a depth of 240 the distance would be 260, beyond both radii.
    shot.position = {2900, GROUND, 0};
    shot.radius = 100;
    IBattle::OnExplode(shot);  // strictly closer than that
    EXPECT_FALSE(first->IsExploded);
    shot.radius = 150;
    IBattle::OnExplode(shot);
    EXPECT_TRUE(first->IsExploded && second->IsExploded);
    EXPECT_FALSE(third->IsExploded);
    EXPECT_EQ(battle->explosions.size(), 2u);
    EnterRound(2);
    // Mines that went off leave the manager's list by the next round; the third one is still
    // there.
    EXPECT_EQ(manager->minesOnTerrain.size(), 1u);
}

TEST_F(HazardsTest, AnAnimalSetsOffTheMineItStepsOnAndIsGone) {
    const Ref<Mine> mine = LayMine(3000, 600);
    world.Run(1);
    // Lying there for a second doesn't set it off; it takes something that comes down on it.
    EXPECT_FALSE(mine->IsExploded);
    const Vector3 place(3000, GROUND + 200, 240);
    const Ref<SceneObject> pig = Clone(Resources::Load<SceneObject>("templates/objects/Pig_0"), nullptr, &place);
    world.Run(1);
    // The mine may already be destroyed, which empties the Ref, so that is tested before the mine
    // is used.
    EXPECT_TRUE(!mine || mine->IsExploded);
    EXPECT_FALSE(pig);
}

TEST_F(HazardsTest, ABarrierCoversWhoStandsInItForItsRounds) {
    Tank* const guest = AddTank(500, true);
    Tank* const outside = AddTank(2000, true);
    TankShieldBarrier* const barrier = RaiseBarrier(*tank, 100, 2);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*tank), barrier);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*guest), barrier);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*outside), nullptr);
    // Raised for 2 rounds, the barrier still covers both tanks in round 3 and is gone in round 4,
    // along with the owner's pointer to it.
    EnterRound(3);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*guest), barrier);
    EnterRound(4);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*guest), nullptr);
    EXPECT_EQ(tank->tankShieldBarrier, nullptr);
}

TEST_F(HazardsTest, ABarrierEndsWithItsPoints) {
    TankShieldBarrier* const barrier = RaiseBarrier(*tank, 100, 2);
    barrier->ApplyDamage(99);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*tank), barrier);
    // The 99 points before left 1 of 100, so this blow brings it to exactly zero, which must be
    // enough to end it.
    barrier->ApplyDamage(1);
    EXPECT_EQ(manager->IsTankUnderShieldBarier(*tank), nullptr);
}

}  // namespace
