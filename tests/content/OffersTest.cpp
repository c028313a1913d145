/*
 * Plays a player's days one after another and checks which popups and offers the game puts before
 * him. BeginDay moves the clock, builds a fresh world on what is saved, starts the game and claims
 * the gift, so it has to come before anything that asks a manager. FightWith then ends one battle
 * and tells which popup meets him in the menu. The scripted store, the clock and some service
 * hooks are static and outlive a test, so whoever sets one has to take it back, in TearDown or at
 * the end of the test.
 */
#include "DiamondMebershipRewardPopup.h"
#include "GameManager.h"
#include "GiftManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ScreenFlow.h"
#include "ScriptedStore.h"
#include "ShopManager.h"
#include "SubscriptionManager.h"
#include "TankType.h"
#include "WebRequest.h"
#include "WholeGame.h"

namespace {

// A player of four tanks who comes back every day, as the designers' content offers him something.
class OffersTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // Saved before any world exists, so that the first BeginDay already finds five battles and
        // four open tanks.
        CustomPrefs::SetInt("Battles", 5);
        Saved::WriteTypes("open_tanks_64", TANKS);
    }
    void TearDown() override {
        // The static pointer leads to a member of this fixture, so it must not outlast it.
        KxStoreManager::store = nullptr;
        Clock::Set(std::nullopt);
    }

    static constexpr int MINUTES_PER_BATTLE = 10;
    static inline const std::vector<TankType> TANKS = {TankType::Abrams, TankType::T34, TankType::German,
                                                       TankType::Rocket};

    static ProgressManager& Progress() { return *ProgressManager::Instance(); }
    void BeginDay(int day) {
        // Day 1 is noon on 1 January 2026, day 30 noon on 30 January.
        now = DateTime(2026, 1, 1, 12, 0, 0, DateTime::Kind::Utc) + TimeSpan::FromDays(day - 1);
        Clock::Set(now);
        // emplace destroys the world of the day before, so pointers to its objects don't survive a
        // call of BeginDay.
        world.emplace();
        StartGame();
        Run(0.5f);
        GiftManager::Instance()->ClaimGift();
        world->FindFirst<ScreenFlow>()->SetEnabled(false);  // nobody looks at the battles
    }
    // The popup that opens when he is back in the menu.
    std::string FightWith(TankType tank) {
        // Five battles of a day thus end at 12:10, 12:20 and so on up to 12:50.
        now = now + TimeSpan::FromMinutes(MINUTES_PER_BATTLE);
        Clock::Set(now);
        Progress().PlayedTanks.push_back(tank);
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
        Progress().BattleFinish(LevelType::VsAILevel, false);
        GameManager::Instance()->SetCurrentGameState(GameState::Menu);
        // Four steps make 0.8 seconds, the time a popup has to open after the return to the menu.
        for (int i = 0; i < 4; ++i) {
            world->Step(0.2f);
        }
        GUIPopup* const popup = GUIManager::ActivePopup();
        if (!popup) {
            return "";
        }
        // Put away, so that the next battle doesn't find this popup still open and count it again.
        popup->HideImmediately();
        return std::string(EnumToText(popup->typePopup)) + " ";
    }

    ScriptedStore store;
    DateTime now;
};

TEST_F(OffersTest, AMonthBringsMissionsAndAPackEachDayAndABundleForEachTankOnce) {
    KxStoreManager::store = &store;
    for (int day = 1; day <= 30; ++day) {
        BeginDay(day);
        std::string popups;
        int minutesOfTankOffer = 0;
        for (int battle = 0; battle < 5; ++battle) {
            // One tank a day in turn: day 1 takes index 1, T34, day 2 German, day 3 Rocket, day 4
            // Abrams, and day 5 T34 again.
            popups += FightWith(TANKS[static_cast<size_t>(day) % TANKS.size()]);
            if (ProposalManager::Instance()->GetProposalType() == ProposalType::TankOffer) {
                minutesOfTankOffer += MINUTES_PER_BATTLE;
            }
        }
        const bool isTankNew = day <= 4 && day != 3;  // the club's tank is never on offer
        // The order is part of the expectation. Day 1 gives "TankOfferProposal StarterPack ", day
        // 2 puts "DailyMission " before them, day 3 has no tank, and from day 21 on only the
        // mission is left.
        const std::string missions = day > 1 ? "DailyMission " : "", tank = isTankNew ? "TankOfferProposal " : "",
                          pack = day <= 20 ? "StarterPack " : "";
        EXPECT_EQ(popups, missions + tank + pack) << "day " << day;
        // Asked after each battle, so 30 minutes mean that the offer stood after three of the
        // five.
        EXPECT_EQ(minutesOfTankOffer, isTankNew ? 30 : 0) << "day " << day;
        if (day == 20) {
            // Bought only after the checks of day 20, so day 21 is the first without the pack.
            ShopManager::Instance()->GetStoreItemByID("starterpack")->SetBought(true);
        }
    }
}

TEST_F(OffersTest, AClockThatWasWrongLocksNothingForMoreThanADay) {
    // The dates are saved on day 100 and then read on days 1 and 2, when they lie 99 and 98 days
    // ahead. One day has to be enough to open everything again, though the saved dates are still
    // far off.
    BeginDay(100);
    Progress().SetBattleCount(6);
    Progress().SetLastDateTournament(now, 1);
    Progress().SetLastTournamentReset(now);
    ProposalManager::EndStarterPackProposal();
    for (const int day : {1, 2}) {
        BeginDay(day);
        EXPECT_EQ(Progress().IsAvailableTournament(1), day == 2);
        EXPECT_EQ(Progress().IsTournamentResetAvailable(), day == 2);
        EXPECT_EQ(ProposalManager::Instance()->IsStarterPackPopupAvailable(), day == 2);
    }
}

TEST_F(OffersTest, CardsWaitForChestsButNotForAStarterPack) {
    KxStoreManager::store = &store;
    BeginDay(1);
    Progress().SetBattleCount(6);
    const ProposalManager& offers = *ProposalManager::Instance();
    EXPECT_FALSE(offers.ProposalMenuConditionByType(ProposalType::Cards)) << "the free chest is ready";
    // With these two values the free chest no longer counts as ready, and that is the only change
    // between the refusal of cards above and their offer below.
    Progress().SetLastTimerChestDate(now);
    Progress().SetLastTimerChestNumber(3);
    EXPECT_TRUE(offers.ProposalMenuConditionByType(ProposalType::StarterPack));
    EXPECT_TRUE(offers.ProposalMenuConditionByType(ProposalType::Cards));
}

TEST_F(OffersTest, MembersAreOfferedNoChestForAVideo) {
    BeginDay(1);
    Progress().SetLastTimerChestDate(now);
    Progress().SetLastTimerChestNumber(3);
    Progress().SetVideoChestAvailabilityByAds(1);
    Progress().SetIsNeedShowVideoChest(true);
    for (const bool isMember : {false, true}) {
        // The hook refers to the loop's own variable, so it is valid only within this round of the
        // loop; the last line of the test replaces it.
        ProgressServices::isSubscriptionActive = [&] { return isMember; };
        for (const ProposalType type : {ProposalType::TimerChest, ProposalType::VideoChest}) {
            // The condition has to be the opposite of the membership: true for who is no member,
            // false for a member.
            EXPECT_NE(ProposalManager::Instance()->ProposalMenuConditionByType(type), isMember);
        }
    }
    ProgressServices::isSubscriptionActive = [] { return false; };
}

TEST_F(OffersTest, NobodyIsOfferedWhatHeCannotPay) {
    for (int day = 1; day <= 2; ++day) {
        // No store is set in this test. In the month above the same tank brings an offer on day 1;
        // here it may bring neither the popup nor the proposal.
        BeginDay(day);
        for (int battle = 0; battle < 4; ++battle) {
            EXPECT_NE(FightWith(TankType::T34), "TankOfferProposal ");
            EXPECT_NE(ProposalManager::Instance()->GetProposalType(), ProposalType::TankOffer);
        }
    }
}

// The popup may stand open overnight.
TEST_F(OffersTest, AMembersGiftHoldsAllDaysUntilItIsTaken) {
    KxStoreManager::store = &store;
    BeginDay(1);
    store.memberships = {{"week", "1", now, now + TimeSpan::FromDays(7)}};
    const auto& gift = *GUIManager::ShowPopup<DiamondMebershipRewardPopup>(PopupType::DiamondMembershipReward);
    Run(1);
    EXPECT_EQ(gift.coinsTextMesh->text, "+1000");
    const int32_t coins = Progress().Coins();
    // Only the clock moves on. A call of BeginDay would build a new world and take the open popup
    // with it.
    Clock::Set(now + TimeSpan::FromDays(1));
    Tap(gift.claimButton);
    // The popup showed 1000 for one day; taken a day later it pays for two, and nothing remains to
    // be claimed.
    EXPECT_EQ(Progress().Coins(), coins + 2000);
    EXPECT_EQ(SubscriptionManager::Instance()->SubscriptionRewardCount(), 0);
}

TEST_F(OffersTest, WhoComesBackIsInvitedToTheClubWhileItCostsNothing) {
    WebRequest::SetNetworkReachable(true);
    KxStoreManager::store = &store;
    BeginDay(1);
    // The paid case comes first: the popup of the free one would still be open and spoil the check
    // that none appears.
    for (const bool isFree : {false, true}) {
        store.isTrialFree = isFree;
        GameManager::services.offerMembership();
        EXPECT_EQ(GUIManager::AcivePopupType() == PopupType::DiamondMembership, isFree);
    }
    WebRequest::SetNetworkReachable(std::nullopt);
}

}  // namespace
