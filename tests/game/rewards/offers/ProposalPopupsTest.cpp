/*
 * Checks when popups open as the player returns from a battle, and when the offers behind them are
 * available. Each rule pairs a condition with an action, and the tests put in their own, which
 * note that a popup was opened. A return is a change of the game state from Game to Menu, followed
 * by some time for the popup to appear. The clock and the saved dates decide whether something may
 * be offered again.
 */
#include "ProposalPopups.h"

#include <gtest/gtest.h>

#include "GameManager.h"
#include "LevelManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"

namespace {

class ProposalPopupsTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        // The services are static and would otherwise be carried over from another test.
        GameManager::services = {};
        SceneObject::Create("Progress")->Add<ProgressManager>();
        SceneObject::Create("Offers")->Add<ProposalManager>();
        // The missions stand before the pack and so go first when both are possible.
        SceneObject::Create("Popups")->Add<ProposalPopups>()->proposalPopupMenuPriority = {
            ProposalPopupType::DailyMission, ProposalPopupType::Starter};
        game = SceneObject::Create("Game")->Add<GameManager>();
        world.Run(0.2f);
    }
    void TearDown() override {
        // The rules are static, and their functions refer to local variables of the test that has
        // just ended.
        ProposalPopups::rules.clear();
        Clock::Set(std::nullopt);
        CustomPrefs::DeleteAll();
    }

    void FightAndReturn() {
        game->SetCurrentGameState(GameState::Game);
        // The battle is counted before the menu opens, so the popups already see the new number.
        Progress().BattleFinish(LevelType::VsAILevel, false);
        game->SetCurrentGameState(GameState::Menu);
        // A popup doesn't open within the change of state, but in the time after it.
        world.Run(1);
    }
    static ProgressManager& Progress() { return *ProgressManager::Instance(); }

    World world;
    GameManager* game = nullptr;
};

TEST_F(ProposalPopupsTest, AMonthBringsMissionsAndAPackEachDayButNeverBothAtOnce) {
    std::string seen;
    bool areMissionsNew = false;
    ProposalPopups::rules[ProposalPopupType::DailyMission] = {[&] { return areMissionsNew; },
                                                              [&] {
                                                                  seen += "missions ";
                                                                  // The action has to end its own condition, or the
                                                                  // missions would open again after the next battle.
                                                                  areMissionsNew = false;
                                                              },
                                                              false};
    ProposalPopups::rules[ProposalPopupType::Starter] = {
        [] { return ProposalManager::Instance()->IsStarterPackPopupAvailable(); },
        [&] {
            seen += "pack ";
            // The saved date does the same for the pack: it isn't available again until a later
            // day.
            Progress().SetLastPopupStarterPackDate(ProposalManager::DateTimeNowWithOffSet());
        }};
    for (int day = 1; day <= 30; ++day) {
        Clock::Set(DateTime(2026, 1, day, 12, 0, 0, DateTime::Kind::Utc));
        areMissionsNew = true;
        for (int battle = 1; battle <= 4; ++battle) {
            seen += std::to_string(battle) + " ";
            FightAndReturn();
        }
        // The first day brings no pack. From the second on the missions take the first return, the
        // second stays free, and the pack comes at the third. Emptying the text lets every day
        // start anew.
        EXPECT_EQ(std::exchange(seen, ""), day == 1 ? "1 missions 2 3 4 " : "1 missions 2 3 pack 4 ") << "day " << day;
    }
}

TEST_F(ProposalPopupsTest, NothingCoversTheVictoryInATournament) {
    int opened = 0;
    // The condition is always true, so only the result of the tournament can keep the popup
    // closed.
    ProposalPopups::rules[ProposalPopupType::Starter] = {[] { return true; }, [&] { ++opened; }};
    LevelManager& levels = *LevelManager::Instance();
    levels.LastLevelType = LevelType::LevelTournament;
    for (const ResultScreenType result : {ResultScreenType::Win, ResultScreenType::Defeat}) {
        levels.LastLevelResultType = result;
        game->SetCurrentGameState(GameState::Game);
        game->SetCurrentGameState(GameState::Menu);
        world.Run(1);
        // The count isn't reset: it is still 0 after the win, and the defeat brings it to 1.
        EXPECT_EQ(opened, result == ResultScreenType::Win ? 0 : 1);
    }
}

TEST_F(ProposalPopupsTest, PlayersAreAskedForTheSameFavourAfterAWhile) {
    const DateTime start(2026, 1, 1, 12, 0, 0, DateTime::Kind::Utc);
    Clock::Set(start);
    const ProposalManager& offers = *ProposalManager::Instance();
    // The answers are in a fixed order, with the popup against ads as the last one.
    const auto asked = [&] {
        return std::vector{offers.IsRateUsAvailable(), offers.IsFirstInstagramAvailable(),
                           offers.IsSecondInstagramAvailable(), offers.IsInviteAvailable(),
                           offers.IsNoAdsPopupAvailable()};
    };
    EXPECT_EQ(asked(), std::vector(5, false)) << "a newcomer";
    // A win, five battles and a second session together open all five questions. The dates set
    // below then close them again.
    LevelManager::Instance()->LastLevelResultType = ResultScreenType::Win;
    Progress().SetBattleCount(5);
    Progress().CurrentSessionMatchesCount = 5;
    Progress().SetTotalSessionsCount(2);
    EXPECT_EQ(asked(), std::vector(5, true));
    Progress().SetLastPopupRateUsDate(start);
    Progress().SetLastInstagramDate(start);
    Progress().SetLastSecondInstagramDate(start);
    Progress().SetLastInviteDate(start);
    Progress().SetLastPopupNoAdsDate(start);
    EXPECT_EQ(asked(), std::vector(5, false));
    Clock::Set(start + TimeSpan::FromDays(1));
    // A day is enough for the first four, while the last one needs longer. It is back after 60
    // hours.
    EXPECT_EQ(asked(), (std::vector{true, true, true, true, false}));
    Clock::Set(start + TimeSpan::FromHours(60));
    EXPECT_EQ(asked(), std::vector(5, true));
}

TEST_F(ProposalPopupsTest, APopupThatComesTooLateStaysAway) {
    bool isOpen = false;
    ProposalPopups::rules[ProposalPopupType::Starter] = {[] { return true; }, [&] { isOpen = true; }};
    game->SetCurrentGameState(GameState::Game);
    game->SetCurrentGameState(GameState::Menu);
    // No frame runs between these changes, so the popup is still waiting when the player leaves
    // the menu. The second that follows would be long enough to open it.
    game->SetCurrentGameState(GameState::Versus);
    world.Run(1);
    EXPECT_FALSE(isOpen) << "the player is in the next battle already";
}

}  // namespace
