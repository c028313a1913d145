/*
 * Checks a tank on the battlefield: driving, being thrown and landing, health and luck, effects,
 * aiming, crates and death. Each test shapes the ground, adds tanks and gives the world a step, so
 * that the tanks have had their first frame before they are used. Then it gives orders or blows to
 * the tank and lets time pass in steps of 0.02 seconds or longer runs. A tank at rest lies 15
 * below the surface, so that most checks of height compare it with the ground at its own x. Hits,
 * deaths and graves are read from the lists of the quiet battle.
 */
#include "Barrel.h"
#include "BattleFixture.h"
#include "Grave.h"
#include "ParticleSystem.h"
#include "TankSkeletonAnimation.h"
#include "WeaponType.h"

namespace {

class TankTest : public BattleFixture {};

TEST_F(TankTest, DrivesAlongTheGroundAsLongAsItsFuelLasts) {
    Shape([](float x) { return GROUND + (x > 0 ? x / 2 : 0); });
    Tank* const tank = AddTank(-1000);
    battle->player = tank;
    world.Step(0.02f);
    tank->SetMovingState(MovingState::MoveRight);
    world.Run(3);
    // At 900 a second the tank covers 2,700 in 3 seconds: 1,000 on the level and 1,700 up the
    // slope, which is about 1,520 across. Starting up costs it a little.
    EXPECT_NEAR(tank->Position().x, 1500, 120);
    EXPECT_NEAR(tank->Position().y, GROUND - 15 + tank->Position().x / 2, 5);
    // A rise of 1 in 2 is a slope of 26.6 degrees.
    EXPECT_NEAR(tank->GetTransform().Angle(), 180 + 26.6f, 1);
    // That makes 5 seconds of driving, and the fuel lasts for 4.
    world.Run(2);
    EXPECT_TRUE(tank->Engine()->IsOilFinished());
    EXPECT_EQ(tank->MovingState(), MovingState::None);
    const float x = tank->Position().x;
    tank->SetMovingState(MovingState::MoveLeft);
    world.Run(0.5f);
    // Compared exactly: an empty tank doesn't move at all.
    EXPECT_EQ(tank->Position().x, x);

    // Fills the tank up again: the time driven so far goes back to zero, and the tank may move
    // once more.
    tank->Engine()->SetCurrentTankMovingTime(0);
    tank->Engine()->InscreaseGasTankVoulumeForPercent(0, true);
    tank->SetMovingState(MovingState::MoveLeft);
    world.Run(0.5f);
    EXPECT_LT(tank->Position().x, x - 200);
    // Frozen while it drives to the left: the order to turn round is refused and the old state
    // stays, but braking still works and ends in a stop.
    tank->Freeze(FreezeType::CantMove);
    tank->SetMovingState(MovingState::MoveRight);
    EXPECT_EQ(tank->MovingState(), MovingState::MoveLeft);
    tank->SetMovingState(MovingState::Braking);
    world.Run(1.5f);
    EXPECT_EQ(tank->MovingState(), MovingState::None);
    tank->UnFreeze(FreezeType::CantMove);
    tank->SetMovingState(MovingState::MoveRight);
    EXPECT_EQ(tank->MovingState(), MovingState::MoveRight);
}

TEST_F(TankTest, IsAsFastAsBeforeOnceItHasLeftTheIce) {
    Tank* const tank = AddTank(0);
    tank->Freeze(FreezeType::DecreaseSpeed);  // it was put there, and hasn't seen its first frame
    world.Step(0.02f);
    // The tank is slowed before its first frame. It must not take the slow speed for its own, or
    // it would be stuck with it after the thaw.
    EXPECT_LT(tank->Engine()->DefaultSpeed(), 300);
    tank->UnFreeze(FreezeType::DecreaseSpeed);
    EXPECT_EQ(tank->Engine()->DefaultSpeed(), 900);
}

TEST_F(TankTest, StopsAtTheEndsOfTheField) {
    const float border = TerrainManager::Instance()->CurrentTerrain()->rightBorder;
    Tank* const tank = AddTank(border - 800);
    // Four seconds at 900 would carry the tank 3,600, far beyond the 800 to the border, so only
    // the border can stop it and not the fuel.
    tank->Engine()->isNeedReduceFuel = false;
    world.Step(0.02f);
    tank->SetMovingState(MovingState::MoveRight);
    world.Run(4);
    // It stops about 100 short of the border.
    EXPECT_NEAR(tank->Position().x, border - 100, 60);
}

TEST_F(TankTest, IsThrownAndLandsOnTheSlope) {
    Shape([](float x) { return GROUND + x / 4; });
    Tank* const tank = AddTank(0);
    battle->player = tank;
    world.Step(0.02f);
    tank->Engine()->UpdatePosition(true);
    world.Run(1.2f);
    EXPECT_NEAR(tank->Position().y, GROUND - 15 + tank->Position().x / 4, 3);
    const float x = tank->Position().x;

    // The flag is set before the push, so that the tank is already loose from the ground when the
    // force comes.
    tank->SetIsFlyAfterExplode(true);
    tank->CachedRigidbody()->AddForce(Normalized(Vector2(1, 1.7f)) * 2e6f, Body::ForceMode::Impulse);
    // Either the tank takes no further force, or its speed is within what this one push can give.
    EXPECT_FALSE(tank->IsCanAddForce() && Length(tank->CachedRigidbody()->Velocity()) > 2001);
    world.Run(0.4f);
    // The height is measured from the slope below the tank, not from where it started.
    EXPECT_GT(tank->Position().y, GROUND + tank->Position().x / 4 + 200);
    world.Run(2);
    EXPECT_FALSE(tank->IsFlyAfterExplode());
    EXPECT_NEAR(tank->Position().x, x + 650, 200);
    EXPECT_NEAR(tank->Position().y, GROUND - 15 + tank->Position().x / 4, 15);
    // A rise of 1 in 4 is a slope of 14 degrees, and the tank must lie along it after landing.
    EXPECT_NEAR(tank->GetTransform().Angle(), 180 + 14, 1.5f);
}

// A drop that is over before the ground counts again must not leave the tank loose, nor may the edges of a shaft.
TEST_F(TankTest, ComesDownWhenItsGroundGoes) {
    Tank* const tank = AddTank(0);
    // The ground counts again only after this time, which is longer than the drop into a shallow
    // hole takes.
    tank->timeForCheckCollision = 0.8f;
    world.Run(0.1f);
    // Each hole is dug where the last one left the tank, so it sinks further each time. The
    // narrowest is dug as a shaft.
    for (const float radius : {0.7f, 1.0f, 2.5f}) {
        const bool isShaft = radius < 1;
        terrain->DecreaseTerrain({tank->Position().x, tank->Position().y, 0}, radius, DecalType::None, 1,
                                 BezierPlatformType::MediumExplodeCrater, 150, isShaft);
        // The tank is loose as soon as the ground is gone, before any step of the world.
        EXPECT_TRUE(tank->IsFlyAfterExplode());
        world.Run(3);
        EXPECT_FALSE(tank->IsFlyAfterExplode()) << radius;
        EXPECT_NEAR(tank->Position().y, terrain->CurrentTerrain()->SurfaceAt(tank->Position().x).y - 15, 1);
    }
    EXPECT_LT(tank->Position().y, GROUND - 300);
}

TEST_F(TankTest, ComesDownWhenAnotherOneBreaksTheNeedleItStandsOn) {
    constexpr float HEIGHT = 500;
    // The x of the surface point itself, since a needle beside it would fall between two points
    // and not be there.
    const float needle = terrain->CurrentTerrain()->SurfaceAt(0).x;
    Shape([needle](float x) { return GROUND + (std::abs(x - needle) < 1 ? HEIGHT : 0); });
    Tank* const tank = AddTank(needle, true);
    // AddTank places tanks at the height of level ground, so this one has to be lifted to the tip.
    tank->SetPosition(tank->Position() + Vector3(0, HEIGHT, 0));
    Tank* const passing = AddTank(-600);
    world.Step(0.02f);
    EXPECT_NEAR(tank->Position().y, GROUND + HEIGHT - 15, 1);
    passing->SetMovingState(MovingState::MoveRight);
    world.Run(2.5f);
    // The other tank started at -600 and has driven through the needle at about 0, which levels
    // it. The tank on top has to come down, though nothing touched it.
    EXPECT_GT(passing->Position().x, 300);
    EXPECT_NEAR(tank->Position().y, GROUND - 15, 60);
}

// Where another tank stands, in a pit, at a cliff, and at the end of the field.
TEST_F(TankTest, LandsWhereverItIsThrown) {
    const float border = terrain->CurrentTerrain()->rightBorder;
    Shape([](float x) {
        const bool isInPit = std::abs(x + 2000) < 120;
        // A pit 240 wide and 450 deep around -2,000, and a plateau 900 high between 2,000 and
        // 3,000.
        return isInPit ? GROUND - 450 : x > 2000 && x < 3000 ? GROUND + 900 : GROUND;
    });
    AddTank(1490, true);
    // Each tank is thrown to the right, twice: towards the pit from -3,700, towards the other tank
    // and the cliff from 1,300, and at the border from close by.
    for (const float x : {0.0f, -3700.0f, 1300.0f, border - 300}) {
        Tank* const tank = AddTank(x);
        world.Step(0.02f);
        for (int blow = 0; blow < 2; ++blow) {
            tank->SetIsFlyAfterExplode(true);
            tank->CachedRigidbody()->AddForce(Normalized(Vector2(1, 1.7f)) * 3e6f, Body::ForceMode::Impulse);
            // Two seconds have to be enough to land. The border is checked at each step, as it
            // must hold in the air as well.
            for (int i = 0; i < 100; ++i) {
                world.Step(0.02f);
                EXPECT_LT(tank->Position().x, border);
            }
            EXPECT_FALSE(tank->IsFlyAfterExplode()) << x;
            EXPECT_NEAR(tank->Position().y, terrain->CurrentTerrain()->SurfaceAt(tank->Position().x).y - 15, 1) << x;
        }
    }
}

// Not on top of it, on whichever side it is.
TEST_F(TankTest, ComesDownAtTheFootOfAWall) {
    constexpr float HEIGHT = 1000;
    const float step = terrain->CurrentTerrain()->PointDistance();
    const float foot = terrain->CurrentTerrain()->SurfaceAt(0).x;
    for (const float side : {-1.0f, 1.0f}) {
        // The ground is high from the next point on, on the side in question, so the wall is the
        // steep stretch between the foot and that point.
        Shape([=](float x) { return GROUND + ((x - foot) * side > step / 2 ? HEIGHT : 0); });
        Tank* const tank = AddTank(foot + side * step / 2);
        world.Step(0.02f);
        // Half a step to the side and half way up: the tank sits in the middle of the wall's face,
        // from where it could be drawn either way.
        tank->SetPosition({tank->Position().x, GROUND + HEIGHT / 2, tank->Position().z});
        tank->Engine()->CollisionActivity();
        world.Run(1);
        EXPECT_NEAR(tank->Position().y, GROUND - 15, 1) << side;
    }
}

TEST_F(TankTest, StandsOnTheGroundAlsoAtTheEndsOfTheField) {
    Shape([](float x) { return GROUND + std::abs(x) / 4; });
    for (const float border : {terrain->CurrentTerrain()->leftBorder, terrain->CurrentTerrain()->rightBorder}) {
        Tank* const tank = AddTank(border);
        world.Step(0.02f);
        // The tank was put right on the border. Checking its ground moves it about 100 inwards,
        // and its height must fit the new x and not the old one.
        tank->Engine()->CollisionActivity();
        EXPECT_NEAR(std::abs(tank->Position().x), std::abs(border) - 100, 60);
        EXPECT_NEAR(tank->Position().y, GROUND - 15 + std::abs(tank->Position().x) / 4, 1);
    }
}

TEST_F(TankTest, BlowsRepairsAndLuck) {
    Tank* const player = battle->player = AddTank(-3000);
    Tank* const enemy = AddTank(3000, true);
    world.Step(0.02f);
    const int full = enemy->MaxHealthPoints();
    // A blow returns what it took, and a repair what it gave: 250 of 1,000 here, and nothing once
    // the tank is full.
    EXPECT_EQ(enemy->ApplyHit(full / 4, {}), full / 4);
    EXPECT_EQ(enemy->HealthPoints(), full - full / 4);
    // The player is credited with what the enemy loses.
    EXPECT_EQ(player->DamageCount, full / 4);
    EXPECT_EQ(enemy->RepairHealth(full, {}), full / 4);
    EXPECT_EQ(enemy->RepairHealth(full, {}), 0);

    battle->type = LevelType::VsAILevel;
    enemy->Owner().Add<QuietOpponent>();
    // The exact results below count on luck coming each time, not just now and then.
    enemy->luck.chanceATLAITank = player->luck.chanceATLPlayerTank = 2;
    enemy->luck.percentATLAITankHealth = 10;
    player->luck.percentATLPlayerTankHealth = 10;
    player->luck.percentATLPlayerTankDamage = 50;
    // A tenth of the health, 100 of 1,000, is the limit for luck, and exactly 100 left is not yet
    // below it.
    const int close = full / 10;
    // What is left, and what the blow takes then.
    for (const auto& [left, taken] : {std::pair(close, full - close), std::pair(close - 1, full)}) {
        // A blow of 900 leaves the enemy 100 and takes just that. One of 901 would leave 99, and
        // then luck takes all 1,000.
        enemy->SetHealthPoints(full);
        EXPECT_EQ(enemy->ApplyHit(full - left, {}), taken);
    }
    // For the player luck works the other way: the blow of 901 that would leave 99 is halved to
    // 450. A blow of 1,100 that would kill outright is not softened.
    for (const auto& [left, taken] : {std::pair(close, full - close), std::pair(close - 1, (full - close + 1) / 2),
                                      std::pair(-close, full + close)}) {
        player->SetHealthPoints(full);
        EXPECT_EQ(player->ApplyHit(full - left, {}), taken);
    }
    EXPECT_FALSE(player->IsAlive());
}

TEST_F(TankTest, BurnsAsLongAfterEachHit) {
    Clone(Resources::Load<SceneObject>("templates/managers/EffectManager"));
    Tank* const tank = AddTank(0);
    world.Step(0.02f);
    const auto fires = [tank] {
        // Counts the particle systems that are playing below the root of the tank's effects.
        return std::ranges::count_if(tank->effectsRoot->Owner().GetAllInChildren<ParticleSystem>(),
                                     [](const ParticleSystem* particles) { return particles->IsPlaying(); });
    };
    EXPECT_EQ(fires(), 0);
    tank->SetHealthPoints(200);
    const auto all = fires();
    world.Run(tank->decayTimeFireEffect - 1);
    // The second hit comes 1 second before the fires would end and has to start their time anew.
    // They still burn just short of its end and are fewer 1 second after it.
    tank->SetHealthPoints(100);
    world.Run(tank->decayTimeFireEffect - 1);
    EXPECT_EQ(fires(), all);
    world.Run(2);
    EXPECT_LT(fires(), all);
}

TEST_F(TankTest, AcidHurtsAtEachTurnOfItsTeam) {
    Tank* const tank = battle->player = AddTank(0);
    world.Step(0.02f);
    const auto acid = std::make_shared<WeaponOnTerrainInfo>();
    acid->weaponOnTerrainType = WeaponOnTerrainType::Acid;
    acid->effectOnTerrainRoundCount = 3;
    tank->EnableEffectOnTank(acid);
    for (int round = 2; round <= 6; ++round) {
        // The tank belongs to the first team, whose turns are the odd rounds. The state is set
        // before the event, so that listeners know whose turn begins.
        battle->state = round % 2 == 0 ? LevelState::SecondTeamTargeting : LevelState::FirstTeamTargeting;
        IBattle::OnRoundChanged(round);
        battle->round = round;
        world.Run(0.1f);
    }
    // The acid lasts for 3 rounds, so it is over before the team's next turn in round 5.
    EXPECT_EQ(battle->hits.size(), 1u);  // in round 3
    EXPECT_FALSE(tank->IsUnderEffect());
}

TEST_F(TankTest, FacesWhereItsBarrelPoints) {
    Tank* const tank = battle->player = AddTank(0);
    world.Step(0.02f);
    tank->AngleOnChange(0.7f, 135);
    // An angle to the left turns the whole tank round, and the shots leave on that side too.
    EXPECT_TRUE(tank->IsFlipped());
    EXPECT_NEAR(tank->barrel->GetTransform().Angle(), 45, 0.1f);  // its up points along the barrel
    EXPECT_LT(tank->WeaponSpawnPoint().x, tank->Position().x - 200);
    tank->AngleOnChange(0.7f, -45);
    EXPECT_FALSE(tank->IsFlipped());
    // An angle of -45 is out of reach and ends at the limit, -10. The barrel gives the same
    // direction as 350.
    EXPECT_NEAR(tank->WeaponAngle, -10, 0.01f);
    EXPECT_NEAR(tank->BarrelAngle(), 350, 0.01f);
    // A first argument of 0 leaves the angle alone; otherwise it would be 0 now.
    tank->AngleOnChange(0, 0);
    EXPECT_NEAR(tank->WeaponAngle, -10, 0.01f);
}

TEST_F(TankTest, AimsWhereItsBarrelIsTurned) {
    Tank* const tank = AddTank(0);
    Barrel* const barrel = tank->barrel->Get<Barrel>();
    tank->SetBarrelAngle(60);
    // The barrel turns gradually: after 0.2 seconds it is on its way, and after 2 more it is
    // there. The order of the cases matters, as each turn starts where the last one ended, the
    // first at 60.
    for (const auto& [asked, reached] : {std::pair(150.0f, 150.0f), {20, 20}, {-45, 350}}) {
        const float before = tank->BarrelAngle();
        barrel->Rotate(asked);
        world.Run(0.2f);
        EXPECT_NE(tank->BarrelAngle(), before);
        EXPECT_NE(tank->BarrelAngle(), reached);
        world.Run(2);
        EXPECT_NEAR(tank->BarrelAngle(), reached, 0.1f);
    }
}

TEST_F(TankTest, CratesAddShotsToTheBar) {
    Tank* const tank = battle->player = AddTank(0);
    tank->DriverID = "me";
    const auto crate = [](WeaponType type, int shots) {
        auto entry = std::make_shared<WeaponBarInfo>(type);
        entry->availableShootsCount = shots;
        return WeaponBar{entry};
    };
    const WeaponBar nuke = crate(WeaponType::Nuke, 2);
    BonusEvents::OnBonusReceived("me", nuke, BonusType::WeaponRegular);
    BonusEvents::OnBonusReceived("me", crate(WeaponType::Nuke, 5), BonusType::Weapon);
    BonusEvents::OnBonusReceived("other", crate(WeaponType::Grenade, 5), BonusType::Weapon);
    ASSERT_EQ(tank->availableWeapons.size(), 1u);
    // The bar holds the very entry from the first crate, so its count can be read through nuke as
    // well.
    EXPECT_EQ(tank->availableWeapons[0], nuke[0]);
    // The entry that came with 2 shots ends up with 3, not 7: a further crate of a type that is
    // already there counts as one shot, whatever it holds.
    EXPECT_EQ(nuke[0]->availableShootsCount, 3);
    // The type is listed as new just once, and the crate of the other driver adds nothing.
    EXPECT_EQ(tank->newWeaponTypes, std::vector<WeaponType>{WeaponType::Nuke});
}

TEST_F(TankTest, LeavesAWreckInACraterAndOneStoneForNeighbours) {
    for (const float x : {0.0f, 500.0f, 3000.0f}) {
        Tank* const tank = AddTank(x);
        world.Step(0.02f);
        tank->ChangeForciblyHealthPoints(0);
        tank->StartShake();
        world.Run(0.3f);
        // The death is a routine that runs over several frames, so the world needs time before the
        // wreck is there.
        battle->StartRoutine(tank->PlayDeathEffect());
        world.Run(3);
        // The body stays as a wreck, while the animated skeleton is switched off.
        EXPECT_TRUE(tank->tankBody->IsActiveInHierarchy());
        EXPECT_FALSE(tank->TankSkeletonAnimation()->Owner().IsActiveInHierarchy());
        EXPECT_LT(tank->Position().y, GROUND - 50);
    }
    // The tanks at 0 and 500 are neighbours and share one stone, the one of the later death at
    // 500. The tank at 3,000 gets its own.
    ASSERT_EQ(battle->graves.size(), 2u);
    EXPECT_NEAR(battle->graves[0]->Position().x, 500, 70);
    // Raises the ground at the second stone; both stones must lie on the surface afterwards.
    terrain->IncreaseTerrain(battle->graves[1]->Position(), 1);
    for (const Ref<Grave>& grave : battle->graves) {
        EXPECT_NEAR(grave->Position().y, terrain->CurrentTerrain()->SurfaceAt(grave->Position().x).y, 15);
        EXPECT_LT(grave->Position().y, GROUND - 200);
    }
}

TEST_F(TankTest, ComesDownBeforeItExplodes) {
    Tank* const tank = AddTank(0);
    world.Step(0.02f);
    tank->ChangeForciblyHealthPoints(0);
    tank->SetIsFlyAfterExplode(true);
    tank->CachedRigidbody()->AddForce(Vector2(0, 4e6f), Body::ForceMode::Impulse);
    tank->StartShake();
    world.Run(1);
    // The death starts while the tank is still high up from the push, and it has to wait for the
    // landing.
    battle->StartRoutine(tank->PlayDeathEffect());
    world.Run(0.4f);
    EXPECT_FALSE(tank->IsWreck());
    EXPECT_GT(tank->Position().y, GROUND + 100);
    while (!tank->IsWreck()) {
        world.Step(0.02f);
    }
    // The wreck appears in the same step in which the loop ends, so this is the height at which
    // the tank exploded.
    EXPECT_NEAR(tank->Position().y, GROUND - 15, 50);
}

// Only the master's word changes the health on other devices.
TEST_F(TankTest, OneOfSeveralDevicesDecides) {
    Tank* const tank = AddTank(0);
    battle->player = AddTank(1000);
    world.Step(0.02f);
    const int full = tank->HealthPoints();
    // A device that isn't the master may call ApplyHit, but the health stays as it was until the
    // master does so.
    battle->isMaster = false;
    tank->ApplyHit(100, {});
    EXPECT_EQ(tank->HealthPoints(), full);
    battle->isMaster = true;
    tank->ApplyHit(100, {});
    EXPECT_EQ(tank->HealthPoints(), full - 100);
    tank->ChangeForciblyHealthPoints(0);
    // The death is reported once, also when the health is set directly and not through a blow.
    EXPECT_EQ(battle->deaths, std::vector<Tank*>{tank});
}

}  // namespace
