/*
 * Plays tournaments in the whole game: waves of enemies, the second tank, the offer to revive, and
 * the cups, chests and new rounds in the menu. StartTournament builds the battle up to the
 * player's first turn, RunTo steps it to a wanted state, and Destroy and AnswerOffer bring about
 * deaths and replies without waiting for real shots. Results are read from the level, LevelManager
 * and ProgressManager. Time in the battle comes from stepping the world, whereas the date comes
 * from a clock that stands still until a test sets it.
 */
#include "CharacterManager.h"
#include "ChooseTankButton.h"
#include "Constant.h"
#include "GameManager.h"
#include "IBattleCamera.h"
#include "LevelManager.h"
#include "LevelTournamentWave.h"
#include "MainMenuScreen.h"
#include "MenuEvents.h"
#include "ProgressManager.h"
#include "Random.h"
#include "RewardNode.h"
#include "Tank.h"
#include "TankType.h"
#include "TerrainManager.h"
#include "TournamentCell.h"
#include "TournamentPrize.h"
#include "TournamentsPanel.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"
#include "WholeGame.h"
#include "YouDiedPopup.h"

namespace {

class TournamentTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        Screen::SetSize(2208, 1242);
        // The date doesn't move while the world is stepped, so a cup won in the battle carries
        // exactly NOON.
        Clock::Set(NOON);
        StartGame();
        Run(1);  // until the menu stands
    }
    void TearDown() override {
        Clock::Set(std::nullopt);
        // Progress that a test has set must not reach the next one.
        CustomPrefs::DeleteAll();
    }

    // The first one, until the player aims.
    Level& StartTournament() {
        LevelManager& manager = *LevelManager::Instance();
        manager.currentLevelType = LevelType::LevelTournament;
        // The cup and both tanks have to be chosen before CreateLevel, which builds the battle
        // from them.
        manager.CurrentChoosedTournament = manager.tournamentInfo.front();
        manager.currentSessionTankTypeLeftPlayer = TankType::Abrams;
        manager.currentSessionTankTypeRightPlayer = TankType::German;
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        manager.CreateLevel();
        RunTo(LevelState::FirstTeamTargeting);
        return *manager.CurrentLevel();
    }

    // The player only puts up a hard hat meanwhile.
    void RunTo(LevelState state) {
        constexpr float LONGEST = 60;
        Level& level = *LevelManager::Instance()->CurrentLevel();
        // In his own turn the player has to act, or the battle wouldn't move on. A tank that is
        // already ready for its shot is left alone, and nothing is fired if the wanted state is
        // already there.
        if (level.IsMyTargeting() && !level.PlayerTank()->IsReadyForShot() && level.CurrentLevelState() != state) {
            Tank& tank = *level.PlayerTank();
            tank.ChangeWeapon(CharacterManager::Instance()->WeaponByType(WeaponType::DefensiveProtocol), 1);
            tank.SetIsReadyForShot(true);
            level.Fire();
        }
        // The state is looked at after each step, so this stops at the first step in which it
        // appears, even if it is short. After 60 seconds of game time the assertion fails.
        for (float time = 0; level.CurrentLevelState() != state && time < LONGEST; time += STEP) {
            world->Step(STEP);
        }
        ASSERT_EQ(level.CurrentLevelState(), state);
    }

    // Each new state, with the former one.
    using Changes = std::vector<std::pair<LevelState, LevelState>>;
    Changes ChangesWithin(float seconds) {
        Changes changes;
        // The handler writes into a local vector, so the subscription has to end with this method.
        // Changes from before the call are not in the list.
        const Subscription subscription = IBattle::OnLevelStateChanged.Subscribe(
            [&](LevelState state, LevelState former) { changes.emplace_back(state, former); });
        Run(seconds);
        return changes;
    }

    static void Destroy(const std::vector<Tank*>& tanks) {
        // Goes through a copy, because a hit may change the team's list while it is being read.
        for (Tank* tank : std::vector(tanks)) {
            DamageInfo blow;
            // Meant to kill with a single blow, whatever the tank's health.
            blow.hitDamage = 100'000;
            IBattle::Current()->ApplyHit(tank, blow, nullptr, nullptr);
        }
    }

    // Whether it came, and with a video.
    std::optional<bool> AnswerOffer(GUIControl::Callback YouDiedPopup::*answer, float seconds = 2) {
        // The caller names the popup's callback, so one helper serves both accepting and
        // declining. The result is empty if no offer came. EXPECT_TRUE on it asks only whether it
        // came, since an optional that holds false passes too.
        Run(seconds);
        auto* const offer = dynamic_cast<YouDiedPopup*>(GUIManager::ActivePopup());
        if (!offer) {
            return std::nullopt;
        }
        // Read before the answer, which may change or close the popup.
        const bool hasVideo = offer->twoButtonObject->IsActive();
        (offer->*answer)();
        GUIManager::Instance()->ClearPopups();
        return hasVideo;
    }

    static inline const DateTime NOON{2024, 5, 1, 12, 0, 0, DateTime::Kind::Utc};
};

TEST_F(TournamentTest, OnlyWhatWasWonInTheLastDayCanBeStartedAnew) {
    LevelManager& manager = *LevelManager::Instance();
    ProgressManager& progress = *ProgressManager::Instance();
    EXPECT_FALSE(manager.CanResetTournaments()) << "nothing was won yet";

    progress.SetLastDateTournament(NOON, 3);
    progress.SetUsedTank({TankType::Abrams, TankType::German}, 3);
    // The day ends sharply: 23.9 hours after the win a new start is possible, at 24 it no longer
    // is.
    Clock::Set(NOON + TimeSpan::FromHours(23.9));
    EXPECT_TRUE(manager.CanResetTournaments());
    Clock::Set(NOON + TimeSpan::FromHours(24));
    EXPECT_FALSE(manager.CanResetTournaments());

    Clock::Set(NOON);
    // The reset frees the cup and also forgets the tanks that won it, so nothing is left to be
    // reset.
    manager.ResetTournaments();
    EXPECT_FALSE(manager.CanResetTournaments());
    EXPECT_TRUE(progress.IsAvailableTournament(3));
    EXPECT_TRUE(progress.GetUsedTank(3).empty());
}

TEST_F(TournamentTest, EachWaveMakesRoomForTheNextOneAndTheLastWinsTheCup) {
    ProgressManager& progress = *ProgressManager::Instance();
    const Level& level = StartTournament();
    // Also a wave that dies in its own turn, as on burning ground.
    const std::pair<LevelState, size_t> WAVES[] = {
        {LevelState::FirstTeamTargeting, 1}, {LevelState::SecondTeamTargeting, 2}, {LevelState::FirstTeamTargeting, 2}};
    // Fallen tanks stay in the team's list, so the expected size grows with each wave: 1, then 3,
    // then 5.
    size_t enemyCount = 0;
    for (const auto& [turn, count] : WAVES) {
        RunTo(turn);
        enemyCount += count;
        ASSERT_EQ(level.SecondTeamTanks().size(), enemyCount);
        // The tanks are noted for the cup with the victory, not while waves are still to come.
        EXPECT_TRUE(progress.GetUsedTank(1).empty());
        Destroy(level.SecondTeamTanks());
        // Time enough for the next wave to arrive or, after the last one, for the battle to
        // finish.
        Run(9);
    }
    EXPECT_EQ(level.CurrentLevelState(), LevelState::Finish);
    EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Win);
    EXPECT_EQ(progress.GetLastDateTournament(1), NOON);
    EXPECT_EQ(progress.GetUsedTank(1), (std::vector{TankType::Abrams, TankType::German}));
}

TEST_F(TournamentTest, EnemiesHaveTheHealthThatTheirCupGivesThem) {
    TournamentTankInfo& info =
        LevelManager::Instance()->tournamentInfo.front().tournamentWaveInfo.front().tankInfos.front();
    // Changed in the cup's own data before the start, since the tanks get their health when they
    // are created.
    info.hpMultiplier = 0.5f;
    Tank& enemy = *StartTournament().SecondTeamTanks().front();
    const int usualHealth = enemy.healthPointsByLevel[static_cast<size_t>(enemy.CurrentTankLevel())];
    // Halving the integer drops a remainder, as in 125 / 2 = 62, so a difference of 1 is allowed.
    EXPECT_NEAR(enemy.HealthPoints(), usualHealth / 2, 1);
}

// From inside of each other they would hit themselves.
TEST_F(TournamentTest, ComputersThatMeetStopInFrontOfEachOther) {
    constexpr float TOUCHING = 450;
    Random::Seed(7);  // the sides to which they drive
    std::vector<TournamentInfo>& cups = LevelManager::Instance()->tournamentInfo;
    // The first wave is replaced by the last one of the last cup, so that three computers stand on
    // the field from the beginning.
    cups.front().tournamentWaveInfo.front() = cups.back().tournamentWaveInfo.back();
    Level& level = StartTournament();
    ASSERT_EQ(level.SecondTeamTanks().size(), 3u);
    for (int turn = 0; turn < 10; ++turn) {
        // Filled up in each turn, so that the player lives through all ten.
        level.PlayerTank()->SetHealthPoints(level.PlayerTank()->MaxHealthPoints());
        RunTo(LevelState::SecondTeamTargeting);
        // The three are put on the ground at 1000, 2500 and 4000, far enough apart to drive
        // towards each other first.
        float x = 1000;
        for (Tank* tank : level.SecondTeamTanks()) {
            tank->SetPosition(WithZ(TerrainManager::Instance()->CurrentTerrain()->SurfaceAt(x), tank->Position().z));
            x += 1500;
        }
        RunTo(LevelState::SecondTeamShoot);
        std::vector<float> places;
        for (const Tank* tank : level.SecondTeamTanks()) {
            places.push_back(tank->Position().x);
        }
        // They may have ended up in another order than that of the list. Sorted, the two gaps
        // between neighbours are the ones that count.
        std::ranges::sort(places);
        EXPECT_GT(std::min(places[1] - places[0], places[2] - places[1]), TOUCHING) << "turn " << turn;
        RunTo(LevelState::FirstTeamTargeting);
    }
}

TEST_F(TournamentTest, WhoFiresAtNobodyShootsOnceTheNextWaveIsThere) {
    Level& level = StartTournament();
    Destroy(level.SecondTeamTanks());
    // Fired while the only enemy is dead. The turn has to stay in targeting and the shot has to
    // wait. As long as the tank remains ready, RunTo doesn't fire a hard hat in its place.
    level.PlayerTank()->SetIsReadyForShot(true);
    level.Fire();
    EXPECT_EQ(level.CurrentLevelState(), LevelState::FirstTeamTargeting);
    RunTo(LevelState::FirstTeamShoot);
    // The fallen first enemy and the two of the second wave.
    EXPECT_EQ(level.SecondTeamTanks().size(), 3u);
}

TEST_F(TournamentTest, EachTankIsRevivedTwiceAndTheSecondOneIsTheLast) {
    const Level& level = StartTournament();
    for (const size_t tank : {1u, 2u}) {
        ASSERT_EQ(level.FirstTeamTanks().size(), tank);
        // What each death brings: at first an offer with a video, then one without, then none. The
        // team is alive afterwards exactly if there was an offer.
        for (const std::optional<bool> expected : {std::optional(true), std::optional(false), std::optional<bool>()}) {
            Destroy(level.FirstTeamTanks());
            EXPECT_EQ(AnswerOffer(&YouDiedPopup::coinsCallback), expected);
            EXPECT_EQ(Level::IsTeamAlive(level.FirstTeamTanks()), expected.has_value());
        }
        // After the third death the next tank needs time to arrive; after the second tank's, the
        // battle needs it to finish.
        Run(8);
    }
    EXPECT_EQ(level.CurrentLevelState(), LevelState::Finish);
    EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Defeat);
    // A lost cup isn't used up and can be entered again.
    EXPECT_TRUE(ProgressManager::Instance()->IsAvailableTournament(1));
}

// The offer stays on the screen for a moment after its answer.
TEST_F(TournamentTest, ARevivalIsAnsweredOnce) {
    const Level& level = StartTournament();
    ProgressManager::Instance()->SetGems(100);
    // The first round revives with the video and leaves the 100 gems alone, the second pays with
    // gems and leaves 90.
    for (const bool isVideo : {true, false}) {
        Destroy(level.FirstTeamTanks());
        Run(2);
        const YouDiedPopup& offer = dynamic_cast<YouDiedPopup&>(*GUIManager::ActivePopup());
        SpriteUIItem* const gems = offer.coinsButtons.front();
        SpriteUIItem* const video = offer.adButton;
        (isVideo ? video : gems)->OnClick();
        // One step lets the first answer take effect, while the buttons can still be pressed.
        world->Step(STEP);
        for (SpriteUIItem* button : {offer.closeButton.Get(), gems, video}) {
            button->OnClick();
        }
        Run(3);
        EXPECT_TRUE(level.FirstTeamTanks().front()->IsAlive());
        // Had the later press on the close button counted, a second tank would have joined the
        // list.
        EXPECT_EQ(level.FirstTeamTanks().size(), 1u);
        EXPECT_EQ(ProgressManager::Instance()->Gems(), isVideo ? 100 : 90);
    }
}

TEST_F(TournamentTest, AVideoThatTakesLongerThanTheOfferRevives) {
    // Answers calls to the phone with an empty value, so nothing reports an end of the video until
    // the test does.
    Constant::activity = [](const auto&...) { return NativeValue(); };
    const Level& level = StartTournament();
    Constant::Instance()->isTest = false;
    Destroy(level.FirstTeamTanks());
    Run(2);
    dynamic_cast<YouDiedPopup&>(*GUIManager::ActivePopup()).adButton->OnClick();
    Run(30);
    // The reward comes 30 seconds after the tap, when the offer's own time is over, and must still
    // revive the tank.
    world->FindFirst<RewardNode>()->RewardSuccess();
    EXPECT_TRUE(level.FirstTeamTanks().front()->IsAlive());
    // Static as well, so it is taken back for the tests that follow.
    Constant::activity = nullptr;
}

TEST_F(TournamentTest, AWaveMayDieWhileTheNextTankIsOnItsWay) {
    const Level& level = StartTournament();
    Destroy(level.FirstTeamTanks());
    // Declining sends for the second tank; the wave is then destroyed before that tank has come.
    EXPECT_TRUE(AnswerOffer(&YouDiedPopup::closeCallback));
    Destroy(level.SecondTeamTanks());
    Run(15);
    // Both lists keep their dead: one fallen and one new tank here, one fallen and two new ones
    // there.
    EXPECT_EQ(level.FirstTeamTanks().size(), 2u);
    EXPECT_EQ(level.SecondTeamTanks().size(), 3u);
    RunTo(LevelState::FirstTeamTargeting);
}

// The next ones of both sides come in short succession.
TEST_F(TournamentTest, AfterAShotThatTookBothSidesOneTurnBegins) {
    const Level& level = StartTournament();
    RunTo(LevelState::SecondTeamShoot);
    // All tanks of both sides fall during one shot, so the player's next tank and the next wave
    // are due at about the same time.
    Destroy(level.Tanks());
    RunTo(LevelState::EffectDelay);
    EXPECT_TRUE(AnswerOffer(&YouDiedPopup::closeCallback, 1.5f));
    // Each pair names the new state first and the former one second. A turn begun for each arrival
    // would show up as further entries.
    EXPECT_EQ(ChangesWithin(12), (Changes{{LevelState::BonusTime, LevelState::EffectDelay},
                                          {LevelState::FirstTeamTargeting, LevelState::BonusTime}}));
}

TEST_F(TournamentTest, AWaveThatFallsInItsTurnLeavesItToTheNextOne) {
    const Level& level = StartTournament();
    RunTo(LevelState::SecondTeamTargeting);
    Destroy(level.SecondTeamTanks());
    // The change to EffectDelay happened during Destroy, before the subscription, so the single
    // entry is the return to the enemy's turn.
    EXPECT_EQ(ChangesWithin(9), (Changes{{LevelState::SecondTeamTargeting, LevelState::EffectDelay}}));
}

TEST_F(TournamentTest, TheCameraFollowsTheSecondTanksShotsToo) {
    Level& level = StartTournament();
    Destroy(level.FirstTeamTanks());
    EXPECT_TRUE(AnswerOffer(&YouDiedPopup::closeCallback));
    Run(10);
    RunTo(LevelState::FirstTeamTargeting);
    Run(3);
    Tank& tank = *level.PlayerTank();
    // Makes sure that the shot comes from the second tank, or the test would repeat what holds for
    // the first.
    ASSERT_EQ(&tank, level.FirstTeamTanks().back());
    tank.ChangeWeapon(CharacterManager::Instance()->WeaponByType(WeaponType::BigShot), 1);
    tank.AngleOnChange(1, 80);
    tank.SetIsReadyForShot(true);
    level.Fire();
    Run(1);
    // The shot has to be still under way, as its position is read from the front of the list.
    ASSERT_FALSE(level.Weapons().empty());
    EXPECT_TRUE(IBattleCamera::Current()->IsVisibleObject(level.Weapons().front()->Position()));
}

// As at the end of the field, or in the moment in which it turns back.
TEST_F(TournamentTest, AComputerThatIsStoppedOnItsWayAims) {
    constexpr float LONGEST = 8;
    StartTournament();
    for (int turn = 0; turn < 6; ++turn) {
        RunTo(LevelState::SecondTeamTargeting);
        Level& level = *LevelManager::Instance()->CurrentLevel();
        Tank& enemy = *level.SecondTeamTanks().front();
        float time = 0;
        // Gives up at 60 seconds, so that a computer that never fires fails the check below
        // instead of hanging the test. The turn may take no more than LONGEST.
        for (; level.CurrentLevelState() == LevelState::SecondTeamTargeting && time < 60; time += STEP) {
            // Stopped in each step in which it moves, so that it never gets to where it wanted to
            // go and has to aim from where it stands.
            if (enemy.MovingState() != MovingState::None) {
                enemy.ForceStop();
            }
            world->Step(STEP);
        }
        EXPECT_LT(time, LONGEST);
        RunTo(LevelState::FirstTeamTargeting);
    }
}

// One shot took the last wave and the first tank.
TEST_F(TournamentTest, ATankThatIsLeftWins) {
    const Level& level = StartTournament();
    // Clears the first two of the three waves, so that just the last one is on the field.
    for (int wave = 1; wave < 3; ++wave) {
        Destroy(level.SecondTeamTanks());
        Run(9);
        RunTo(LevelState::FirstTeamTargeting);
    }
    Destroy(level.Tanks());
    // The offer comes although the last wave is gone too. Declining it must leave the victory,
    // because a second tank was still to come.
    EXPECT_TRUE(AnswerOffer(&YouDiedPopup::closeCallback));
    EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Win);
    Run(8);
    EXPECT_EQ(level.CurrentLevelState(), LevelState::Finish);
    // The battle is over, so the second tank doesn't drive up any more.
    EXPECT_EQ(level.FirstTeamTanks().size(), 1u);
}

// The starter pack waits for the next time.
TEST_F(TournamentTest, NothingCoversTheVictory) {
    ProgressManager& progress = *ProgressManager::Instance();
    LevelManager& manager = *LevelManager::Instance();
    // With this many battles the menu has a popup to show. The defeat proves that it comes, so its
    // absence after the victory means something.
    progress.SetBattleCount(20);
    for (const ResultScreenType result : {ResultScreenType::Win, ResultScreenType::Defeat}) {
        manager.CurrentChoosedTournament = manager.tournamentInfo.front();
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
        Run(2);
        // Set after the result state has run and before the menu is entered, which chooses its
        // page by these values.
        manager.LastLevelType = LevelType::LevelTournament;
        manager.LastLevelResultType = result;
        GameManager::Instance()->SetCurrentGameState(GameState::Menu);
        Run(3);
        const bool hasWon = result == ResultScreenType::Win;
        EXPECT_EQ(GUIManager::ActivePopup() == nullptr, hasWon);
        EXPECT_EQ(WaitFor<MainMenuScreen>().CurrentMainState(),
                  hasWon ? MainMenuState::TournamentResult : MainMenuState::Tournament);
    }
}

// A double tap doesn't take the first tank back.
TEST_F(TournamentTest, TwoTanksAreChosenOneByOne) {
    ProgressManager::Instance()->SetBattleCount(5);
    MainMenuScreen& menu = *world->FindFirst<MainMenuScreen>();
    menu.TournamentStart(MainMenuState::Tournament);
    TournamentCell::Choose(1);
    Run(1);
    const ChooseTankButton* const button = world->FindFirst<ChooseTankButton>();
    for (const auto expected :
         {ChooseTankVSFriendState::PlayerRightChoose, ChooseTankVSFriendState::PlayerLeftChoose}) {
        // Each pair of taps stands for one choice: the first leads to PlayerRightChoose, the
        // second to PlayerLeftChoose. The pause after a pair lets the next one count again.
        Tap(button);
        Tap(button);
        Run(1);
        EXPECT_EQ(menu.selection.choosing, expected);
    }
}

// Also a day later, when all tournaments start anew, and however often it is claimed.
TEST_F(TournamentTest, AWonChestWaitsForThePlayerAndIsPaidOnce) {
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetLastDateTournament(NOON, 2);
    progress.SetUsedTank({TankType::Abrams, TankType::German}, 2);
    // Past the 24 hours after which a cup can be entered anew, but the chest hasn't been claimed.
    Clock::Set(NOON + TimeSpan::FromHours(30));
    Run(1);
    ASSERT_TRUE(progress.IsTournamentChestWaiting(2));

    SceneObject& chest = world->FindFirst<TournamentCell>(true)->chestAnimation->Owner();
    int calls = 0;
    for (int i = 0; i < 2; ++i) {
        // Each claim runs its callback, so that no caller waits in vain, but the chest is booked
        // once: 2 calls, 1 gold chest.
        TournamentPrize::Claim(2, chest, [&] { ++calls; });
    }
    EXPECT_EQ(progress.GetChestsCountByType(ChestsType::Gold), 1);
    Run(1.5f);
    EXPECT_EQ(calls, 2) << "also without an offer to fly to";
    EXPECT_TRUE(progress.GetUsedTank(2).empty()) << "the next round has begun";
}

// With the last chest, a new round begins: where it was claimed, the player can enter the next tournament.
TEST_F(TournamentTest, ASecondTapOnAChestLeavesTheNextRoundAlone) {
    ProgressManager& progress = *ProgressManager::Instance();
    progress.AddNewTank(TankType::German, "purchase");
    progress.SetLastDateTournament(NOON, 1);
    Clock::Set(NOON + TimeSpan::FromHours(30));
    MainMenuScreen& menu = *world->FindFirst<MainMenuScreen>();
    menu.TournamentStart(MainMenuState::Tournament);
    Run(1);
    const TournamentCell& cell = *world->FindFirst<TournamentCell>();
    // The second tap follows the claim at once and hits the button that the new round has freed.
    // It must not lead into the tournament; the same tap a second later does.
    Tap(cell.claimButton);
    Tap(cell.tournamentButton);
    Run(1);
    EXPECT_EQ(menu.CurrentMainState(), MainMenuState::Tournament);
    EXPECT_EQ(progress.GetChestsCountByType(ChestsType::Simple), 1);
    Tap(cell.tournamentButton);
    EXPECT_EQ(menu.CurrentMainState(), MainMenuState::SelectTank);
}

TEST_F(TournamentTest, ANewRoundIsThereForAVideoOnceADay) {
    ProgressManager& progress = *ProgressManager::Instance();
    // Found before the panel is opened and kept, because the loop looks at the same button twice.
    const Ref<SpriteUIItem>& button = world->FindFirst<TournamentsPanel>(true)->resetTournamentButton;
    for (const bool isThere : {true, false}) {
        // A cup won and claimed just now gives the reset something to do, so in the second round
        // the button can be missing only because it was used today.
        progress.SetClaimTournament(true, 1);
        progress.SetLastDateTournament(Clock::Now(), 1);
        world->FindFirst<MainMenuScreen>()->ChangeState(MainMenuState::Tournament);
        Run(1);
        EXPECT_EQ(button->Owner().IsActive(), isThere);
        button->OnClick();
    }
}

// For more gems than it costs, once until the tournaments start anew by themselves.
TEST_F(TournamentTest, ANewRoundIsSoldOnceADay) {
    ProgressManager& progress = *ProgressManager::Instance();
    TournamentsPanel& panel = *world->FindFirst<TournamentsPanel>(true);
    const auto buy = [&] {
        // Each purchase begins with a cup that was won and claimed just now, since without one
        // there would be nothing to start anew.
        progress.SetClaimTournament(true, 1);
        progress.SetLastDateTournament(Clock::Now(), 1);
        world->FindFirst<MainMenuScreen>()->ChangeState(MainMenuState::Tournament);
        Run(1);
        const int gems = progress.Gems();
        if (panel.resetTournamentByDiamondButton->Owner().IsActive()) {
            panel.resetTournamentByDiamondButton->OnClick();
        }
        // The gems that were spent, which is 0 if the button wasn't there.
        return gems - progress.Gems();
    };
    // The price is 20, and having exactly that isn't enough for the button to appear.
    progress.SetGems(20);
    EXPECT_EQ(buy(), 0) << "just the price";
    progress.SetGems(100);
    EXPECT_EQ(buy(), 20);
    EXPECT_TRUE(progress.IsAvailableTournament(1));
    // 80 gems are left, so it isn't the money that is lacking but the one purchase of the day that
    // is used up.
    EXPECT_EQ(buy(), 0);
    // Eleven o'clock on the next morning: the offer is back although no full 24 hours have passed
    // since the purchase.
    Clock::Set(NOON + TimeSpan::FromHours(23));
    Run(1);
    EXPECT_EQ(buy(), 20);
}

}  // namespace
