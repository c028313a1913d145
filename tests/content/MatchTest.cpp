/*
 * Plays matches in simulated time and checks how turns, deaths, revivals, protections, crates and
 * computer opponents work together. The fixture seeds the random generator and starts the game;
 * StartMatch then puts mode and tanks into the level manager and has it create the level. A test
 * steps the world up to a state or a time, steps in by moving or destroying tanks, firing or
 * setting the state, and reads the level or its last result. Tests that play several matches call
 * ShowBackground after each, while the managers and the random sequence carry on into the next.
 */
#include "AISettings.h"
#include "ArrayExtention.h"
#include "BonusManager.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "EffectOnTerrain.h"
#include "EnumNames.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "Random.h"
#include "SoundsManager.h"
#include "Tank.h"
#include "TankType.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"
#include "WholeGame.h"
#include "YouDiedPopup.h"

namespace {

class MatchTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        Random::Seed(1);  // whatever other tests drew before
        Screen::SetSize(2208, 1242);
        StartGame();
        Run(1);  // until the menu stands
    }

    // Of two tanks by chance.
    static Level& StartMatch(LevelType mode = LevelType::VsAILevel) {
        // The level is created from what these fields hold, so they are filled before the play
        // button's event and CreateLevel. The reference returned is good only as long as that
        // level exists; a test that may outlive it keeps a Ref.
        LevelManager& manager = *LevelManager::Instance();
        manager.currentLevelType = mode;
        manager.CurrentChoosedTournament = RandomObject(manager.tournamentInfo);
        manager.currentSessionTankTypeLeftPlayer = RandomObject(ContentManager::Instance()->allTanks).type;
        // Overwrites what an earlier match left here, so that no old choice is carried into this
        // one.
        manager.currentSessionTankTypeRightPlayer = TankType::None;
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        manager.CreateLevel();
        return *manager.CurrentLevel();
    }

    // Stops at the first step that shows the state, or after 60 seconds of game time. A failed
    // ASSERT leaves only this helper, not the test that called it.
    void RunTo(const Level& level, LevelState state) {
        constexpr float LONGEST = 60;
        for (float time = 0; time < LONGEST && level.CurrentLevelState() != state; time += STEP) {
            world->Step(STEP);
        }
        ASSERT_EQ(level.CurrentLevelState(), state);
    }

    // None while there is none.
    YouDiedPopup* WaitForOffer() {
        constexpr float LONGEST = 4;
        // The cast gives null when no popup is active and also when the active one is of another
        // kind, so an offer hidden behind another popup isn't found.
        auto* offer = dynamic_cast<YouDiedPopup*>(GUIManager::ActivePopup());
        for (float time = 0; time < LONGEST && !offer; time += STEP) {
            world->Step(STEP);
            offer = dynamic_cast<YouDiedPopup*>(GUIManager::ActivePopup());
        }
        return offer;
    }

    // Goes through an explosion of the running battle instead of setting the health, so the deaths
    // are handled as in play. Each tank gets a blow of its own at the place where it stands.
    static void Destroy(const std::vector<Tank*>& tanks) {
        for (Tank* tank : tanks) {
            DamageInfo blow;
            blow.position = tank->Position();
            blow.radius = 500;
            blow.explosionDamage = 100'000;
            IBattle::Current()->Explode(blow, nullptr, nullptr, nullptr);
        }
    }
};

// In mid-shot one shell can't end any more, and one hangs below another that ends.
TEST_F(MatchTest, NoWeaponHoldsUpTheMatch) {
    Level& level = StartMatch();
    Run(2 * STEP);
    // A computer takes over the player's tank, so that somebody fires the shot that is to get
    // stuck.
    level.AddAi(*level.FirstTeamTanks().front());
    while (level.Weapons().empty()) {
        world->Step(STEP);
    }
    WeaponGeneral* const stuck = level.Weapons().front();
    // Copied now, because the weapon itself may be gone when the log is searched for it.
    const std::string kind = stuck->Type().name;
    WeaponGeneral* const carrier = Clone(stuck, &level.GetTransform());
    // Its parent is the other clone, so it goes when that one is destroyed, although it has an
    // entry of its own in the level's list.
    WeaponGeneral* const carried = Clone(stuck, &carrier->GetTransform());
    for (WeaponGeneral* weapon : {stuck, carrier, carried}) {
        weapon->IsDisablePhysic = weapon->IsStartMoving = true;
    }
    // The carried one stands before its carrier in the list, so a walk through the list meets it
    // first.
    level.Weapons().push_back(carried);
    level.Weapons().push_back(carrier);
    Run(1);
    carrier->SetIsNeedDestroy(true);

    // Listens only from here on. The turn has to last through these 50 seconds without a message
    // and be given up in the 15 after them, that is between 51 and 66 seconds after the shells got
    // stuck, with the kind of weapon named in the log.
    const LogCapture log;
    Run(50);
    EXPECT_EQ(level.CurrentLevelState(), LevelState::FirstTeamShoot);
    EXPECT_TRUE(log.messages.empty());
    Run(15);
    EXPECT_NE(level.CurrentLevelState(), LevelState::FirstTeamShoot);
    EXPECT_TRUE(log.Mentions(kind));
}

// Whatever computers do to each other, the match comes to its end, and so does all that is heard of it.
class ManyMatchesTest : public MatchTest, public testing::WithParamInterface<int> {};

TEST_P(ManyMatchesTest, NoneHangs) {
    constexpr int OTHERS_FROM = 80;
    constexpr float LONGEST_MATCH = 1800;
    constexpr float LONGEST_SOUND = 10;
    const std::vector<LevelType> others = {LevelType::LevelTournament, LevelType::TwoVsTwoLevel,
                                           LevelType::PlayerAndTwoAIVsThreeAI, LevelType::Conquest};
    // The parameter is the first of ten seeds. Seeding anew for every match lets a failure be
    // repeated from the seed in its message.
    for (int seed = GetParam(); seed < GetParam() + 10; ++seed) {
        Random::Seed(static_cast<uint32_t>(seed));
        // Seeds up to 80 play against the computer, the rest take turns through the other modes:
        // 81 % 4 is 1 and gives TwoVsTwoLevel, 84 % 4 is 0 and gives LevelTournament.
        const LevelType mode =
            seed > OTHERS_FROM ? others[static_cast<size_t>(seed) % others.size()] : LevelType::VsAILevel;
        const Ref<Level> level = &StartMatch(mode);  // after a tournament the menu takes its place at once
        Run(2 * STEP);
        // The Ref becomes false when the level is gone, and that counts as an end just like
        // Finish. The limit of 1800 seconds catches a match that hangs.
        for (float time = 0; time < LONGEST_MATCH && level && level->CurrentLevelState() != LevelState::Finish;
             time += STEP) {
            // Asked before every step and not just once, so a tank that is found without a
            // computer later in the match gets one too.
            for (Tank* tank : level->Tanks()) {
                if (!tank->IsAI()) {
                    level->AddAi(*tank);
                }
            }
            world->Step(STEP);
        }
        // The message is put together only if the check fails, and then the level still exists,
        // since a missing one passes. That is why it may be asked for its round here.
        EXPECT_TRUE(!level || level->CurrentLevelState() == LevelState::Finish)
            << EnumToText(mode) << ", seed " << seed << ", turn " << level->RoundNumber();
        Run(1);  // until its result stands
        LevelManager::Instance()->ShowBackground();
        // With the match left behind, only music may have been playing for ten seconds or more;
        // any other sound that old is one that nobody stopped.
        for (const SoundObject* sound : SoundsManager::Instance()->GetPlayingAudioObjects("")) {
            const bool isMusic = sound->SoundID().starts_with("music");
            ASSERT_TRUE(isMusic || sound->PlayingTime() < LONGEST_SOUND) << sound->SoundID() << ", seed " << seed;
        }
    }
}

// The range gives 1, 11, 21 and so on up to 91. With ten seeds each, the seeds from 1 to 100 are
// played once.
INSTANTIATE_TEST_SUITE_P(Seeds, ManyMatchesTest, testing::Range(1, 100, 10));

// As by a mine that an animal steps on, even before the first turn.
TEST_F(MatchTest, ADeathBetweenShotsEndsTheMatch) {
    for (const LevelState state :
         {LevelState::Prepare, LevelState::FirstTeamTargeting, LevelState::SecondTeamTargeting}) {
        for (const bool isPlayer : {false, true}) {
            Level& level = StartMatch();
            RunTo(level, state);
            Destroy(isPlayer ? level.FirstTeamTanks() : level.SecondTeamTanks());
            YouDiedPopup* const offer = WaitForOffer();
            // Only the player is offered a revival. For the other team the full four seconds have
            // to pass without an offer.
            ASSERT_EQ(offer != nullptr, isPlayer);
            if (offer) {
                // Calls what the offer would call, without showing an advertisement. Whichever of
                // the three states the death fell into, the player has to be aiming again at once,
                // before any step.
                offer->adCallback();
                EXPECT_EQ(level.CurrentLevelState(), LevelState::FirstTeamTargeting);
                Run(3);
                EXPECT_GT(level.CurrentTimerTime(), 0);  // the match goes on
            } else {
                RunTo(level, LevelState::Finish);
            }
            LevelManager::Instance()->ShowBackground();
            Run(1);
        }
    }
}

TEST_F(MatchTest, ARevivalBeginsTheTurnThatWaitsForIt) {
    Level& level = StartMatch();
    level.isTimerEnable = false;  // it would pass the turn on
    RunTo(level, LevelState::FirstTeamTargeting);
    Destroy(level.FirstTeamTanks());
    // The turn passes on while the player is dead and his offer is still to come. After the
    // revival this turn has to be played, up to the computer's shot, and not be given back to the
    // player.
    level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
    YouDiedPopup* const offer = WaitForOffer();
    ASSERT_TRUE(offer);
    offer->adCallback();
    RunTo(level, LevelState::SecondTeamShoot);
}

// Another popup may come in front of the offer, or take its place before it was seen.
TEST_F(MatchTest, AnOfferThatIsPushedAsideIsDeclined) {
    for (const bool wasSeen : {true, false}) {
        Level& level = StartMatch();
        RunTo(level, LevelState::FirstTeamTargeting);
        Destroy(level.FirstTeamTanks());
        if (wasSeen) {
            ASSERT_TRUE(WaitForOffer());
        } else {
            // The pause popup keeps the offer from being shown. As soon as no popup is active, or
            // after 100 steps, the next one is opened without waiting for the offer.
            GUIManager::ShowPopup(PopupType::PausePopup);
            for (int i = 0; i < 100 && GUIManager::ActivePopup(); ++i) {
                world->Step(STEP);  // until it makes room for the offer
            }
        }
        // Nobody answers the offer in either case. The match must not wait for an answer, but has
        // to end as a defeat.
        GUIManager::ShowPopup(PopupType::ServerError);
        RunTo(level, LevelState::Finish);
        EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Defeat);
        LevelManager::Instance()->ShowBackground();
        // The popup opened above could otherwise still be there in the next round, where
        // WaitForOffer looks at the active one.
        GUIManager::Instance()->ClearPopups();
        Run(1);
    }
}

TEST_F(MatchTest, WhoeverHasWonCantLoseAnyMore) {
    Level& level = StartMatch();
    RunTo(level, LevelState::FirstTeamTargeting);
    Destroy(level.SecondTeamTanks());
    // The result is settled here but the match isn't over yet. The player's death at this point
    // must bring neither an offer nor a defeat.
    RunTo(level, LevelState::PreFinish);
    Destroy(level.FirstTeamTanks());
    EXPECT_FALSE(WaitForOffer());
    RunTo(level, LevelState::Finish);
    EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Win);
}

// Of two players on one device, the left one.
TEST_F(MatchTest, WhoTakesBothTanksWithHisShotHasWon) {
    // Dying together is a win only during the left player's own shot. While he still aims, or when
    // the right player has fired, it counts as a defeat.
    for (const auto& [state, result] : {std::pair(LevelState::FirstTeamTargeting, ResultScreenType::Defeat),
                                        std::pair(LevelState::FirstTeamShoot, ResultScreenType::Win),
                                        std::pair(LevelState::SecondTeamShoot, ResultScreenType::Defeat)}) {
        Level& level = StartMatch(LevelType::OneVsOneLevel);
        // Plays turn by turn up to the wanted state. An aiming state is reached by waiting, a
        // shooting one by firing: for SecondTeamShoot the left player fires first, then the right
        // one's turn is awaited and he fires as well. PlayerTank is asked again in each turn.
        for (const LevelState turn : {LevelState::FirstTeamTargeting, LevelState::SecondTeamTargeting}) {
            RunTo(level, turn);
            if (state == turn) {
                break;
            }
            level.PlayerTank()->SetIsReadyForShot(true);
            level.Fire();
            if (state == level.CurrentLevelState()) {
                break;
            }
        }
        ASSERT_EQ(level.CurrentLevelState(), state);
        Destroy(level.Tanks());
        RunTo(level, LevelState::Finish);
        EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, result);
        LevelManager::Instance()->ShowBackground();
        Run(1);
    }
}

// A team fires together.
TEST_F(MatchTest, WhoWaitsForATankThatIsDestroyedShoots) {
    Level& level = StartMatch(LevelType::TwoVsTwoLevel);
    RunTo(level, LevelState::FirstTeamTargeting);
    level.PlayerTank()->SetIsReadyForShot(true);
    level.Fire();
    // The shot is held back, because the other tank of the team isn't ready yet.
    ASSERT_EQ(level.CurrentLevelState(), LevelState::FirstTeamTargeting);
    for (Tank* tank : level.FirstTeamTanks()) {
        if (tank != level.PlayerTank()) {
            tank->SetHealthPoints(0);
        }
    }
    // Fire isn't called again. With the unready tank dead, the level has to notice within two
    // steps that nobody is left to wait for.
    Run(2 * STEP);
    EXPECT_EQ(level.CurrentLevelState(), LevelState::FirstTeamShoot);
}

// A hard hat takes 35 of 100; a dome of 150 points takes a blow of 200 whole, and is gone.
TEST_F(MatchTest, ProtectionsTakeBlowsForTheTankThatFiredThem) {
    for (const auto& [weapon, expectedLoss] :
         {std::pair(WeaponType::DefensiveProtocol, 65), std::pair(WeaponType::ShieldBarrier, 0)}) {
        Level& level = StartMatch();
        while (level.CurrentLevelState() != LevelState::FirstTeamTargeting) {
            world->Step(STEP);
        }
        Tank& tank = *level.FirstTeamTanks().front();
        // The protection is fired like any weapon, but it must leave nothing in flight, which the
        // empty list of weapons shows.
        tank.ChangeWeapon(CharacterManager::Instance()->WeaponByType(weapon), 1);
        tank.SetIsReadyForShot(true);
        level.Fire();
        Run(0.1f);
        EXPECT_TRUE(level.Weapons().empty());
        DamageInfo blow;
        blow.position = tank.Position();
        blow.radius = 500;
        // The hat gets blows of 100 and the dome blows of 200. Two are dealt: the hat is still
        // there for the second, so 65 are lost both times, while the dome lets nothing through at
        // first and is then gone, so the second costs all 200.
        blow.explosionDamage = expectedLoss ? 100 : 200;
        blow.disableFlyingForTank = true;
        for (const int loss : {expectedLoss, expectedLoss ? 65 : 200}) {
            const int health = tank.HealthPoints();
            level.Explode(blow, nullptr, nullptr, nullptr);
            EXPECT_EQ(health - tank.HealthPoints(), loss);
        }
        LevelManager::Instance()->ShowBackground();
    }
}

TEST_F(MatchTest, WhomTheColdTouchesCantDriveInHisTurn) {
    for (const char* name : {"Frostbite", "Frostblast", "parts/BlizzardEmpty", "parts/IceSplitterEmpty"}) {
        Level& level = StartMatch();
        while (level.CurrentLevelState() != LevelState::FirstTeamTargeting) {
            world->Step(STEP);
        }
        Tank& tank = *level.SecondTeamTanks().front();
        level.FirstTeamTanks().front()->SetIsReadyForShot(true);
        level.Fire();
        // The regular shot only brings the level into the shooting state and is removed at once.
        // The cold weapon made below joins the level's list in its place.
        level.Weapons().front()->SetIsNeedDestroy(true);
        const SceneObject* const original = Resources::Load<SceneObject>(std::string("templates/weapons/") + name);
        const Vector3 beside = tank.Position() + Vector3(-450, 700, 0);
        WeaponGeneral* const cold = Clone(original, &level.GetTransform(), &beside)->Get<WeaponGeneral>();
        cold->Arm(*level.FirstTeamTanks().front(), 1, "");
        cold->MovementsPhysics()->isCheckingFromTank = false;
        cold->SetStartMoveParametrs(-90, 0, 3000, 0);
        level.Weapons().push_back(cold);
        while (level.CurrentLevelState() != LevelState::SecondTeamTargeting) {
            world->Step(STEP);
        }
        // The cold was caught in the other team's turn and has to hold a few steps into the tank's
        // own.
        Run(3 * STEP);
        EXPECT_TRUE(tank.IsFrozenCantMove()) << name;
        LevelManager::Instance()->ShowBackground();
    }
}

TEST_F(MatchTest, ACrateComesDownAndArmsItsTank) {
    const Level& level = StartMatch();
    Run(6);
    Tank& tank = *level.FirstTeamTanks().front();
    const size_t weaponCount = tank.availableWeapons.size();
    // Emptied after the count was taken, so whatever the tank has at the end can only have come
    // back with the crate.
    tank.availableWeapons.clear();
    tank.weaponTypes.clear();
    const Ref<BonusBox> crate =
        BonusManager::Instance()->CreateBonusBox(tank.Position() + Vector3(0, 1000, 0), true, tank.DriverID);
    ASSERT_TRUE(crate);
    Run(2);
    // The Ref is false as soon as the crate no longer exists, which is how the test sees that it
    // was taken.
    EXPECT_FALSE(crate);
    EXPECT_EQ(tank.availableWeapons.size(), weaponCount);
    RandomGenerator chances;  // for crates with a special one
    EXPECT_FALSE(ContentManager::Instance()->GetNonRegularWeaponForTank(chances).empty());
}

TEST_F(MatchTest, AWreckTakesNoCrate) {
    const Level& level = StartMatch();
    Run(6);
    Tank& tank = *level.SecondTeamTanks().front();
    tank.SetHealthPoints(0);
    const Ref<BonusBox> crate =
        BonusManager::Instance()->CreateBonusBox(tank.Position() + Vector3(0, 1000, 0), false, "");
    // The same height and the same two seconds in which a living tank gets its crate, so one that
    // is still there was refused and not just late.
    Run(2);
    EXPECT_TRUE(crate);
}

TEST_F(MatchTest, CratesStartAsHighOnEveryWindow) {
    const Level& level = StartMatch();
    // Changed after the level was created for 2208 x 1242. The crate has to start at exactly the
    // height asked for, and that is read before a step lets it fall.
    Screen::SetSize(3840, 2160);
    Run(6);
    const Vector3 above = level.FirstTeamTanks().front()->Position() + Vector3(0, 1000, 0);
    const BonusBox* const crate = BonusManager::Instance()->CreateBonusBox(above, true, "");
    EXPECT_FLOAT_EQ(crate->Position().y, above.y);
}

TEST_F(MatchTest, AComputerWhoseTimeRunsOutDrivesNoFurther) {
    Level& level = StartMatch();
    Run(2 * STEP);
    Tank& tank = *level.FirstTeamTanks().front();
    level.AddAi(tank);
    // The time has to run out in mid-drive, so this waits until the tank really moves.
    while (tank.MovingState() == MovingState::None) {
        world->Step(STEP);
    }
    level.timerDuration = 0;
    world->Step(STEP);
    // Zero lasts for one step, enough to end this turn. The old length would otherwise be missing
    // for the second team, whose turn would be over at once as well.
    level.timerDuration = 30;
    const float x = tank.Position().x;
    Run(1.5f);
    EXPECT_EQ(level.CurrentLevelState(), LevelState::SecondTeamTargeting);
    EXPECT_NEAR(tank.Position().x, x, 1);
}

// From there both would lose by its shot. At an end of the field only one side is open.
TEST_F(MatchTest, AComputerDrivesOutOfAnotherTankBeforeItShoots) {
    for (const float side : {-1.0f, 0.0f, 1.0f}) {
        Level& level = StartMatch();
        Run(8);
        Tank& player = *level.FirstTeamTanks().front();
        Tank& computer = *level.SecondTeamTanks().front();
        const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
        // With 1 and -1 the computer stands 200 short of an end, with 0 in the middle. For a
        // border at 5000 and side 1 it is put at 4800 and the player at 4700, so the only way out
        // leads through him; with 0 both stand on the same spot.
        const float x = side * (terrain.rightBorder - 200);
        computer.SetPosition({x, terrain.SurfaceAt(x).y, computer.Position().z});
        player.SetPosition(computer.Position() - Vector3(100 * side, 0, 0));
        level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
        RunTo(level, LevelState::SecondTeamShoot);
        EXPECT_GT(std::abs(computer.Position().x - player.Position().x), 550) << side;
        LevelManager::Instance()->ShowBackground();
    }
}

// It can't get away, and nobody else ends its turn in a tournament.
TEST_F(MatchTest, AComputerThatIsFrozenInsideOfAnotherTankShootsAllTheSame) {
    // The random sequence goes on from match to match, so each of the four can bring other tanks.
    for (int turn = 0; turn < 4; ++turn) {
        Level& level = StartMatch();
        level.isTimerEnable = false;
        Run(8);
        Tank& computer = *level.SecondTeamTanks().front();
        computer.SetPosition(level.FirstTeamTanks().front()->Position());
        computer.AI()->SetSettings(AISettings::SetDefaultSettings(AIType::FakeUser));
        level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
        const Vector3 place = computer.Position();
        // The ice and the freeze come after the turn was handed over but before the next step, so
        // the computer has had no time to drive away.
        Clone(Resources::Load<SceneObject>("templates/weapons/ground/Ice"), &level.GetTransform(), &place)
            ->Get<EffectOnTerrain>()
            ->AddWeaponsOnTerrain(&computer, "", level.RoundNumber());
        computer.Freeze(FreezeType::CantMove);
        RunTo(level, LevelState::SecondTeamShoot);
        LevelManager::Instance()->ShowBackground();
    }
}

// On level ground: with its own tank out of the way, and an enemy in reach of the barrel.
TEST_F(MatchTest, AComputerShootsStraightOnlyAtWhomItCanHit) {
    Level& level = StartMatch();
    Run(2 * STEP);
    std::vector<Vector2> ground = TerrainManager::Instance()->CurrentTerrain()->StartTerrainPoints();
    // The surface is points 1 to SurfaceCount. Point 0 and those behind the surface keep their
    // places, so only the top of the ground becomes level.
    for (int i = 1; i <= TerrainManager::Instance()->CurrentTerrain()->GetGround().SurfaceCount(); ++i) {
        ground[static_cast<size_t>(i)].y = 1500;
    }
    TerrainManager::Instance()->UpdateTerrain(ground);
    Run(2);
    Tank& computer = *level.SecondTeamTanks().front();
    // Just these two, so that the choice below has to come down to one of them.
    computer.availableWeapons =
        ContentManager::WeaponTypesFromWeaponBarInfos({WeaponType::Horizon, WeaponType::BigShot}, false);
    // Horizon is right only at the middle distance. At 6500 and at 400 it has to be dropped from
    // the bar, and BigShot alone remains.
    for (const auto& [distance, wanted] : {std::pair(6500, WeaponType::BigShot), std::pair(2500, WeaponType::Horizon),
                                           std::pair(400, WeaponType::BigShot)}) {
        level.FirstTeamTanks().front()->SetPosition(computer.Position() - Vector3(distance, 0, 0));
        world->Step(STEP);
        const WeaponBar bar = computer.AI()->AvailableWeapons();
        ASSERT_EQ(bar.size(), 1u) << distance;
        EXPECT_EQ(bar.front()->type, wanted) << distance;
    }
}

// Away from the explosion, whichever side of it they stand on, unless ice holds them.
TEST_F(MatchTest, AnExplosionThrowsTanksAway) {
    for (const auto& [side, isFrozen] : {std::pair(-1.0f, false), std::pair(1.0f, false), std::pair(1.0f, true)}) {
        Level& level = StartMatch();
        Run(8);
        Tank& tank = *level.SecondTeamTanks().front();
        if (isFrozen) {
            tank.Freeze(FreezeType::CantMove);
        }
        DamageInfo blow;
        // Puts the explosion 200 to the left of the tank for side 1 and 200 to its right for side
        // -1.
        blow.position = tank.Position() - Vector3(200 * side, 0, 0);
        blow.radius = 500;
        blow.explosionDamage = 10;
        level.Explode(blow, nullptr, nullptr, nullptr);
        const float x = tank.Position().x;
        Run(0.2f);
        // Multiplied by the side, a move away from the explosion is positive both times: from 0 to
        // -50 with side -1 gives 50. More than 20 counts as thrown, which ice has to prevent.
        EXPECT_EQ((tank.Position().x - x) * side > 20, !isFrozen) << side;
        LevelManager::Instance()->ShowBackground();
    }
}

TEST_F(MatchTest, AComputerBeginsItsTurnWithAFullTank) {
    Level& level = StartMatch();
    Run(8);
    TankEngine& engine = *level.SecondTeamTanks().front()->Engine();
    engine.SetGasTankVolume(0);
    // The tank is read without a step in between, so it has to be filled by the change of state
    // itself.
    level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
    EXPECT_EQ(engine.GasTankVolume(), engine.MaxGasTankVolume());
}

TEST_F(MatchTest, OnlyABeginnerWhoIsLosingIsSpared) {
    ProgressManager& progress = *ProgressManager::Instance();
    for (const auto& [battles, isLosing] : {std::pair(1, true), {1, false}, {2, true}, {2, false}, {3, true}}) {
        progress.SetLastSession(progress.DateTimeNowWithOffSet());  // the first battle of a day is easy for everybody
        progress.SetBattleCount(battles);
        Level& level = StartMatch();
        Run(8);
        Tank& computer = *level.SecondTeamTanks().front();
        computer.ChangeForciblyHealthPoints(1000);
        // Against the computer's 1000 points, 900 make the player the loser and 1100 the leader. A
        // loser is spared in his battles 1 and 2, but no longer in the third.
        level.PlayerTank()->ChangeForciblyHealthPoints(isLosing ? 900 : 1100);
        level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
        EXPECT_EQ(computer.AI()->IsMustMiss(), battles < 3 && isLosing) << battles;
        LevelManager::Instance()->ShowBackground();
    }
}

// In every other full round, as long as there are few.
TEST_F(MatchTest, CratesFallByChance) {
    BonusManager& crates = *BonusManager::Instance();
    crates.boxDropRoundsNumbers = {2};
    crates.maxBoxCount = 2;
    for (const int percent : {100, 0}) {
        crates.propability = percent;
        Level& level = StartMatch(LevelType::OneVsOneLevel);
        Run(8);
        std::vector<size_t> counts;
        for (int round = 1; round <= 12; ++round) {
            level.SetRoundNumber(round);
            // Announces the change by hand and lets no time pass, so only this event can add
            // crates and none is picked up between rounds.
            IBattle::OnLevelStateChanged(LevelState::BonusTime, LevelState::EffectDelay);
            counts.push_back(crates.bonusBoxes.size());
        }
        // At 100 percent the crates come in rounds 3 and 7, as two rounds make a full one and
        // every second full one counts. Round 11 would be next, but two crates are already the
        // most allowed. At 0 percent all twelve counts are zero.
        EXPECT_EQ(counts,
                  percent ? (std::vector<size_t>{0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2}) : std::vector<size_t>(12));
        LevelManager::Instance()->ShowBackground();
        // The manager outlives the match, and crates left in its list would spoil the zeros
        // expected in the next pass.
        crates.bonusBoxes.clear();
    }
}

TEST_F(MatchTest, AComputerDrivesToTheNearestCrate) {
    for (const float side : {-1.0f, 1.0f}) {
        Level& level = StartMatch();
        Run(8);
        Tank& computer = *level.SecondTeamTanks().front();
        computer.SetPosition({0, computer.Position().y, computer.Position().z});
        computer.AI()->SetSettings({});
        // The negative distance lies on the other side: with side 1 the crates are at -3000, 1000
        // and -2000. The nearest is thus neither the first nor the last created, and it lies where
        // there are fewer, so only a choice by distance drives to it.
        for (const float distance : {3000.0f, -1000.0f, 2000.0f}) {
            BonusManager::Instance()->CreateBonusBox(computer.Position() - Vector3(distance * side, 0, 0), false, "");
        }
        level.SetCurrentLevelState(LevelState::SecondTeamTargeting);
        while (computer.MovingState() == MovingState::None) {
            world->Step(STEP);
        }
        EXPECT_EQ(computer.MovingState(), side > 0 ? MovingState::MoveRight : MovingState::MoveLeft);
        LevelManager::Instance()->ShowBackground();
    }
}

}  // namespace
