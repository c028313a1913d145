/*
 * Plays the whole game under a clock that the tests set by hand, to check daily missions,
 * achievements, menu offers and gifts. Each test begins at 23:00 on a fixed day, and moving the
 * clock by a few hours crosses midnight or lets a waiting time end. The managers then see the new
 * time, in some tests after the game has run on for a moment. Progress is read back from the
 * managers' singletons, which the game and the tests share.
 */
#include "AchivementsManager.h"
#include "GameManager.h"
#include "GiftCell.h"
#include "IBattle.h"
#include "LevelManager.h"
#include "OwedRewards.h"
#include "ProgressManager.h"
#include "ProposalBase.h"
#include "ProposalManager.h"
#include "Tank.h"
#include "WholeGame.h"

namespace {

// All times in these tests count from here, so a result doesn't depend on the day or hour of the
// run.
const DateTime MIDNIGHT{2024, 5, 1, 0, 0, 0, DateTime::Kind::Utc};

// What the whole game gives from day to day.
class DailyRewardsTest : public WholeGame {
protected:
    void SetUp() override {
        // With UTC as the local zone, local and UTC days change at the same moment on every
        // machine. tzset makes the C library take up the new value.
        setenv("TZ", "UTC", 1);
        tzset();
        // The clock stands at 23:00 before the game is set up, so nothing in it sees the real time
        // first.
        At(23);
        WholeGame::SetUp();
        // Written before StartGame, so the game finds a player with five battles and five sessions
        // behind him from its first frame.
        CustomPrefs::SetInt("Battles", 5);
        CustomPrefs::SetInt("total_sessions_count", 5);
        StartGame();
        Run(1);
    }

    void TearDown() override {
        // Zone and clock belong to the whole process and would otherwise reach into the tests that
        // run after this one.
        unsetenv("TZ");
        tzset();
        Clock::Set(std::nullopt);
    }

    // The level type is set before the state changes, as the change is what leads to the battle.
    // The loop then runs the game in steps of 0.1 s until a battle exists and the versus screen
    // has gone, so callers can hit tanks at once.
    Level& StartBattle() {
        LevelManager::Instance()->currentLevelType = LevelType::VsAILevel;
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        while (!IBattle::Current() || GUIScreenManager::Instance()->VersusScreen()) {
            Run(0.1f);
        }
        return *LevelManager::Instance()->CurrentLevel();
    }
    // Hours may go past 24: At(26.5) is 02:30 on the following day.
    static void At(double hours) { Clock::Set(MIDNIGHT + TimeSpan::FromHours(hours)); }
};

TEST_F(DailyRewardsTest, ABattleBeyondTheHourCountsForTheMissionsOfItsBeginning) {
    AchivementsManager& missions = *AchivementsManager::Instance();
    StartBattle();
    // The Ref doesn't keep the mission alive: it turns null when the mission is replaced, which
    // the end of the test relies on.
    const Ref<DailyMissionBase> mission = missions.CurrentMission(0);
    const int32_t coins = ProgressManager::Instance()->Coins(), gems = ProgressManager::Instance()->Gems();
    // Midnight passes during the battle. The old mission must still be there afterwards, or the
    // assertion below stops the test.
    At(26.5);
    Run(0.1f);
    ASSERT_TRUE(mission);
    missions.UpdateMission(mission->type, mission->NecessaryValue, true);
    // Copied now, because the mission is gone once the menu has opened.
    const int32_t reward = mission->RewardValue;

    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    Run(3);
    EXPECT_FALSE(mission) << "now there are new ones";
    // The reward may be in coins or in gems, so the sum of both is compared.
    EXPECT_EQ(ProgressManager::Instance()->Coins() + ProgressManager::Instance()->Gems(), coins + gems + reward);
}

TEST_F(DailyRewardsTest, BattlesTellWhatCounts) {
    AchivementsManager& missions = *AchivementsManager::Instance();
    // Missions are drawn anew until these three types stand in this order. The earliest possible
    // date makes the present ones outdated, and the short run lets the manager replace them.
    while (missions.CurrentMission(0)->type != DailyMissionType::DamageTanks ||
           missions.CurrentMission(1)->type != DailyMissionType::KillTanks ||
           missions.CurrentMission(2)->type != DailyMissionType::PickUpBoxes) {
        missions.SetLastMissionGenerateDateTime(DateTime::Min());
        Run(0.02f);
    }
    Level& level = StartBattle();
    const auto progress = [&] {
        return fmt::format("{} {} {}", missions.CurrentMission(0)->CurrentValue,
                           missions.CurrentMission(1)->CurrentValue, missions.CurrentMission(2)->CurrentValue);
    };
    Tank* const player = level.PlayerTank();
    Tank* const enemy = level.SecondTeamTanks().front();
    DamageInfo blow;
    blow.hitDamage = 10;
    // A hit on the player's own tank must not count as damage done.
    level.ApplyHit(player, blow, nullptr, nullptr);
    EXPECT_EQ(progress(), "0 0 0");
    level.ApplyHit(enemy, blow, nullptr, nullptr);
    // A box that the enemy picks up doesn't count either, so the third number stays 0 until the
    // player takes one.
    BonusEvents::OnBonusReceived(enemy->DriverID, {}, BonusType::Weapon);
    EXPECT_EQ(progress(), "10 0 0");
    BonusEvents::OnBonusReceived(player->DriverID, {}, BonusType::Weapon);
    blow.hitDamage = 5000;
    level.ApplyHit(enemy, blow, nullptr, nullptr);
    // The second blow falls on a dead tank. Damage is 10 + 5000 = 5010 and not 10010, and there is
    // one kill.
    level.ApplyHit(enemy, blow, nullptr, nullptr);
    EXPECT_EQ(progress(), "5010 1 1") << "nobody dies twice";

    const Achievements& achievements = missions.Achievements();
    EXPECT_EQ(achievements.Find(AchivementType::DeadEye)->Progress(), 1);
    // DeadEye has moved at once, but the damage is still 0 here and is entered during the 20
    // seconds that follow.
    EXPECT_EQ(achievements.Find(AchivementType::DamageDealer)->Progress(), 0);
    Run(20);
    EXPECT_EQ(achievements.Find(AchivementType::DamageDealer)->Progress(), 5010);
    EXPECT_EQ(achievements.Find(AchivementType::BattleMaster)->Progress(), 1);
}

TEST_F(DailyRewardsTest, TheMenuOffersAGiftBeforeAllElse) {
    const ProposalManager& offers = *ProposalManager::Instance();
    ProgressManager::Instance()->SetLastTimerChestNumber(3);
    // From 23:00 the chest with number 3 takes four hours, until 03:00, and the daily gift six,
    // until 05:00.
    ProgressManager::Instance()->SetLastTimerChestDate(Clock::Now());
    EXPECT_EQ(offers.GetProposalType(), ProposalType::Cards) << "one of the day costs only a video";
    EXPECT_EQ(offers.GetProposalTimeString(offers.ProposalTimeNeedWithType(ProposalType::TimerChest)), "04 : 00 : 00");
    EXPECT_EQ(offers.GetProposalTimeString(offers.ProposalTimeNeedWithType(ProposalType::DailyGift)), "06 : 00 : 00");
    // It is 05:00 now, so gift and timer chest are both ready, and the gift must come first.
    At(29);
    ASSERT_EQ(offers.GetProposalType(), ProposalType::DailyGift);
    ProposalBase* const offer = Clone(offers.GetProposalTemplateWithType(ProposalType::DailyGift));
    offer->OpenProposal();
    Run(2);
    EXPECT_EQ(GUIManager::ActiveScreen()->type, ScreenType::Gift);
    GiftManager::Instance()->ClaimGift();
    EXPECT_EQ(offers.GetProposalType(), ProposalType::TimerChest);
    // Restarting the chest's wait takes it out of the offers, which leaves the cards. A chest that
    // the player already owns then goes before those.
    ProgressManager::Instance()->SetLastTimerChestDate(Clock::Now());
    EXPECT_EQ(offers.GetProposalType(), ProposalType::Cards);
    ProgressManager::Instance()->AddChestsCountByType(ChestsType::Gold, 1);
    EXPECT_EQ(offers.GetProposalType(), ProposalType::AvailableChests);
}

// Also while a video would open it before its time.
TEST_F(DailyRewardsTest, TheFreeChestHasABadgeOnceItIsReady) {
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetVideoChestAvailabilityByAds(1);
    progress.SetLastTimerChestNumber(3);
    ProposalBase* const offer =
        Clone(ProposalManager::Instance()->GetProposalTemplateWithType(ProposalType::TimerChest));
    for (const bool isReady : {true, false}) {
        // The earliest date means that the wait ended long ago, while the present time means that
        // it has just begun. The video stays available in both cases and must not bring up the
        // badge.
        progress.SetLastTimerChestDate(isReady ? DateTime::Min() : Clock::Now());
        offer->UpdateTimer("");
        EXPECT_EQ(offer->notificationSceneObject->IsActive(), isReady);
    }
}

TEST_F(DailyRewardsTest, AChestIsOwedFromTheFirstTouchOn) {
    At(29);
    ProgressManager::Instance()->SetLastGiftNumber(4);
    GameManager::Instance()->SetCurrentGameState(GameState::Gift);
    Run(2);
    for (const GiftCell* const cell : GUIManager::ActiveScreen()->Owner().GetAllInChildren<GiftCell>()) {
        if (cell->claimButton) {
            cell->claimButton->OnClick();
            // The second click must change nothing: the gift number goes from 4 to 5, not 6, and
            // one reward is owed, not two.
            cell->claimButton->OnClick();
        }
    }
    EXPECT_EQ(ProgressManager::Instance()->LastGiftNumber(), 5);
    EXPECT_EQ(OwedRewards::All().size(), 1u);
}

}  // namespace
