/*
 * Checks how the game keeps a player's progress: what is opened, upgraded, counted and timed, and
 * what weapons a match hands out. The fixture builds a World with a small catalogue and puts both
 * managers on one object. The clock, CustomPrefs and the subscription function live outside that
 * World, so a test can rebuild the World and meet its saved progress again, but the fixture also
 * has to reset them. Tests act through the managers and read the outcome from getters, events or
 * the saved text. The expected numbers follow from the upgrade tables and prices set here.
 */
#include <gtest/gtest.h>

#include <set>

#include "ContentManager.h"
#include "Files.h"
#include "GameManager.h"
#include "KxFirebaseManager.h"
#include "Log.h"
#include "ProgressManager.h"
#include "Resources.h"
#include "TankType.h"
#include "TemporaryFolder.h"
#include "WeaponType.h"

namespace {

// A small catalogue: two tanks with two weapons each.
class ProgressTest : public testing::Test {
protected:
    // The saved preferences are emptied and the clock is fixed before Run, because the managers
    // built there start from whatever they find.
    void SetUp() override {
        Clock::Set(NOON);
        CustomPrefs::DeleteAll();
        // The numbers in a step are level, cards and coins. A weapon starts at level 1 and reaches
        // level 2 for 5 cards and 100 coins. A tank starts at level 0, so its table begins with
        // the step to level 1.
        weaponSteps.steps = {{1, 0, 0}, {2, 5, 100}, {3, 10, 300}};
        tankSteps.steps = {{1, 4, 50}, {2, 8, 200}};
        Run();
    }
    // The subscription function is global and SetUp doesn't touch it. Without the reset here, a
    // test that switches the membership on would leave it on for the next one.
    void TearDown() override {
        ProgressServices::isSubscriptionActive = [] { return false; };
        Clock::Set(std::nullopt);
        CustomPrefs::DeleteAll();
    }

    // The next run of the game finds what the last one saved.
    void Run() {
        // The old world has to go first: the assignment alone would build the new one while the
        // old one still lives. Until they are set again below, content and progress point into the
        // destroyed world.
        world.reset();
        world = std::make_unique<World>();
        SceneObject* const object = SceneObject::Create("Managers");
        // The object stays inactive while the catalogue is filled, so that the managers find
        // complete data when it is switched on at the end.
        object->SetActive(false);
        content = object->Add<ContentManager>();
        content->allTanks.resize(3);
        // The number in front is the index in allTanks. Abrams is opened from the start, German
        // has to be bought for 800 coins, and Rocket comes with the membership, so its price of 0
        // doesn't make it a free tank.
        for (const auto& [place, type, price] :
             {std::tuple(0, TankType::Abrams, 0), std::tuple(1, TankType::German, 800),
              std::tuple(2, TankType::Rocket, 0)}) {
            GUITank& tank = content->allTanks[static_cast<size_t>(place)];
            tank.type = type;
            tank.priceCoins = price;
            tank.buyType = type == TankType::Rocket ? TankShopType::DiamondMembership : TankShopType::Usual;
            tank.enoughCardsForLevel = &tankSteps;
        }
        for (const WeaponType type : {WeaponType::BigShot, WeaponType::Napalm, WeaponType::Nuke, WeaponType::Rain}) {
            content->allWeapons.emplace_back().type = type;
            content->allWeapons.back().enoughCardsForLevel = &weaponSteps;
        }
        // Napalm belongs to two tanks on purpose: buying German must not open it a second time.
        content->tankWeaponsInfos = {{TankType::Abrams, {WeaponType::BigShot, WeaponType::Napalm}},
                                     {TankType::German, {WeaponType::Napalm, WeaponType::Nuke}},
                                     {TankType::Rocket, {WeaponType::Rain}}};
        content->typeOnlyInGame = {WeaponType::Cactus, WeaponType::Unicorn, WeaponType::Tornado};
        progress = object->Add<ProgressManager>();
        progress->startOpenedTankTypes = {TankType::Abrams};
        object->SetActive(true);
        world->Step(0.02f);
    }

    static inline const DateTime NOON{2024, 5, 1, 12, 0, 0, DateTime::Kind::Utc};

    // The catalogue keeps the addresses of these tables. They are declared before the world and
    // are therefore destroyed after it.
    UpgradeTable weaponSteps, tankSteps;
    std::unique_ptr<World> world;
    ContentManager* content = nullptr;
    ProgressManager* progress = nullptr;
};

// The first round sees a new player. Run then rebuilds everything, so the second round has to get
// the same answers from the saved progress, without opening anything twice.
TEST_F(ProgressTest, ANewPlayerBeginsWithTheStartContentAndKeepsIt) {
    const std::vector<WeaponType> weapons = {WeaponType::BigShot, WeaponType::Napalm, WeaponType::Rain};
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(progress->OpenedTanks(), std::vector{TankType::Abrams});
        EXPECT_EQ(progress->OpenedWeapons(), weapons) << "those of the membership's tank are there as well";
        EXPECT_EQ(progress->TotalUnlockedTanksCount(), 1);
        EXPECT_EQ(progress->GetWeaponLevel(WeaponType::BigShot), 1);
        EXPECT_EQ(progress->GetTankLevel(TankType::Abrams), 0);
        Run();
    }
    // Opened weapons are saved as their type numbers in the order of opening, and a weapon's
    // progress as its level and its cards. BigShot is 10, as the key below shows.
    EXPECT_EQ(CustomPrefs::GetString("open_weapon_64"), "10;34;130");
    EXPECT_EQ(CustomPrefs::GetString("weapon_level_10"), "1;0");
}

TEST_F(ProgressTest, UpgradesTakeTheNextStepWhenItCanBePaid) {
    // Each case sets a level, cards and coins, then tries one upgrade. In the first, the step to
    // level 2 takes 5 of 12 cards and 100 of 150 coins, which leaves "2;7" and 50 coins. A refused
    // upgrade must leave cards and coins as they were.
    const struct {
        int level, cards, coins;
        // The first flag expects an answer that includes the price, the second one that looks at
        // the cards alone. UpgradeWeapon itself has to agree with the first.
        bool withCoins, withoutCoins;
        const char* after;
        int coinsAfter;
    } CASES[] = {
        {1, 12, 150, true, true, "2;7", 50},                                             // the third level lacks coins
        {1, 12, 50, false, true, "1;12", 50},                                            // as does the second
        {1, 4, 999, false, false, "1;4", 999},                                           // cards
        {1, 12, 999, true, true, "2;7", 899},                                            // one level at a time
        {2, 7, 999, false, false, "2;7", 999}, {3, 99, 999, false, false, "3;99", 999},  // the last one
    };
    std::vector<int> upgrades;
    const Subscription listening =
        ProgressManager::OnWeaponUpgraded.Subscribe([&](int level) { upgrades.push_back(level); });
    for (const auto& one : CASES) {
        progress->SetWeaponInfo(WeaponType::BigShot, one.level, one.cards);
        progress->SetCoins(one.coins);
        EXPECT_EQ(progress->IsWeaponUpgradeAvailable(WeaponType::BigShot, false), one.withCoins) << one.after;
        EXPECT_EQ(progress->IsWeaponUpgradeAvailable(WeaponType::BigShot, true), one.withoutCoins) << one.after;
        EXPECT_EQ(progress->UpgradeWeapon(WeaponType::BigShot), one.withCoins) << one.after;
        EXPECT_EQ(CustomPrefs::GetString("weapon_level_10"), one.after);
        EXPECT_EQ(progress->Coins(), one.coinsAfter) << one.after;
    }
    // Only the two cases that were paid for raise the event, both with the new level 2. At 100
    // coins each they also make up the 200 coins spent.
    EXPECT_EQ(upgrades, (std::vector{2, 2}));
    EXPECT_EQ(progress->TotalSpendCoins(), 200);
    EXPECT_FALSE(progress->UpgradeWeapon(WeaponType::Nuke)) << "it isn't opened";
}

TEST_F(ProgressTest, TanksAreUpgradedWhileTheyMayBePlayed) {
    // Four cards are exactly enough for the first tank step, and the 100 coins set next cover its
    // price of 50. So the refusal can only come from the missing membership.
    progress->SetTankInfo(TankType::Rocket, 0, 4);
    progress->SetCoins(100);
    EXPECT_FALSE(progress->UpgradeTank(TankType::Rocket));
    // The managers aren't rebuilt here: the membership has to be asked for at each call, not
    // remembered from the start.
    ProgressServices::isSubscriptionActive = [] { return true; };
    EXPECT_EQ(progress->AvailableTanksForPlay(), (std::vector{TankType::Abrams, TankType::Rocket}));
    EXPECT_TRUE(progress->IsWeaponUpgradeAvailableAtTank(TankType::Rocket, false));
    EXPECT_TRUE(progress->UpgradeTank(TankType::Rocket));
    EXPECT_EQ(progress->TankLevels().at(TankType::Rocket).level, 1);
}

TEST_F(ProgressTest, ABoughtTankBringsItsWeapons) {
    // A price that is met exactly is enough, hence 799 and 800. Once German is owned, nothing is
    // left to offer, since Rocket can't be had for coins.
    EXPECT_EQ(content->GetExpensiveTank(799), TankType::None);
    EXPECT_EQ(content->GetExpensiveTank(800), TankType::German);
    progress->AddNewTank(TankType::German, "coins");
    EXPECT_EQ(content->GetExpensiveTank(800), TankType::None);
    EXPECT_EQ(progress->OpenedWeapons().back(), WeaponType::Nuke);
    // Three weapons were open at the start, and German adds only Nuke because Napalm was among
    // them.
    EXPECT_EQ(progress->OpenedWeapons().size(), 4u) << "none is there twice";
    EXPECT_TRUE(progress->TankLevels().contains(TankType::German));
}

TEST_F(ProgressTest, WeaponsThatWereFiredAreNoLongerNew) {
    // Nuke and Homing are new to the player. BigShot is already open, so adding it again raises
    // its level from 1 to 2 instead.
    for (const WeaponType type : {WeaponType::Nuke, WeaponType::BigShot, WeaponType::Homing}) {
        progress->AddWeaponByType(type, true);
    }
    EXPECT_EQ(progress->GetWeaponLevel(WeaponType::BigShot), 2) << "it was there";
    progress->RemoveNewPlayedWeapon({WeaponType::BigShot});
    // The types that remain keep the order in which they were added: Nuke as 39, then Homing as
    // 28.
    EXPECT_EQ(CustomPrefs::GetString("new_open_not_played_weapons"), "39;28");
    progress->RemoveNewPlayedWeapon({WeaponType::Nuke, WeaponType::Homing});
    EXPECT_EQ(CustomPrefs::GetString("new_open_not_played_weapons"), "");
}

TEST_F(ProgressTest, BattlesCountByTheirKind) {
    const Subscription listening = ProgressManager::OnMathWin.Subscribe([](int, LevelType) {});
    progress->BattleFinish(LevelType::OneVsOneLevel, true);
    // Asking uses the answer up: the first call reports the unlocking, the second no longer does.
    EXPECT_TRUE(progress->IsFriendModeUnlockedInFirst());
    EXPECT_FALSE(progress->IsFriendModeUnlockedInFirst());
    EXPECT_FALSE(progress->IsOnlineModeUnlockedInFirst());
    progress->BattleFinish(LevelType::VsAILevel, true);
    progress->BattleFinish(LevelType::VsAILevel, false);
    // All three battles count, but of the two that were won only one adds to the wins, because the
    // kind of level matters there.
    EXPECT_EQ(progress->BattleCount(), 3);
    EXPECT_EQ(progress->BattleWinCount(), 1);
    EXPECT_EQ(progress->BattleCountWithSubscribtion(), 0);
}

// An answer is rounded down to its tenth, and each tenth is reported once. 0.69 stays silent
// because 0.65 already reported its band, while 0.7 is still reported after 0.9, so a higher band
// doesn't use up the lower ones. Text that isn't a number reports nothing.
TEST_F(ProgressTest, TheChanceOfAPurchaseIsReportedOnceForEachBand) {
    LogCapture log;
    const std::pair<const char*, const char*> CASES[] = {{"0.55", ""}, {"0.65", "predict_purchase_0_6"},
                                                         {"0.69", ""}, {"0.9", "predict_purchase_0_9"},
                                                         {"soon", ""}, {"0.7", "predict_purchase_0_7"}};
    for (const auto& [answer, event] : CASES) {
        // Emptied before each answer, so that an event left by the previous case can't pass for a
        // new one. The 0.69 case shows that the bands already reported are remembered elsewhere.
        CustomPrefs::SetString("lastPredictSentEvent", "");
        KxFirebaseManager::OnPredictComplete(answer);
        EXPECT_EQ(CustomPrefs::GetString("lastPredictSentEvent"), event) << answer;
    }
}

TEST_F(ProgressTest, OnlyTheTimeInTheGameCounts) {
    Clock::Set(NOON + TimeSpan::FromMinutes(10));
    GameManager::OnGamePause(true);
    // The game has been paused since minute 10, so the 50 minutes up to here don't count. After it
    // resumes at minute 60, the 5 minutes until 65 bring the total to 15.
    Clock::Set(NOON + TimeSpan::FromMinutes(60));
    EXPECT_FLOAT_EQ(progress->TotalGameMinutes(), 10);
    GameManager::OnGameUnload();
    EXPECT_FLOAT_EQ(progress->SavedGameMinutes(), 10);
    GameManager::OnGamePause(false);
    Clock::Set(NOON + TimeSpan::FromMinutes(65));
    EXPECT_FLOAT_EQ(progress->TotalGameMinutes(), 15);
}

TEST_F(ProgressTest, TournamentsCanBeResetAfter22Hours) {
    const auto at = [](double hours) { Clock::Set(NOON + TimeSpan::FromHours(hours)); };
    progress->SetLastTournamentReset(Clock::Now());
    progress->SetIsTournamentResetTriggerFree(false);
    // The limit is inclusive: 21.9 hours are too few, 22 are enough. From then on the trigger
    // counts as free although it was set to false above.
    at(21.9);
    EXPECT_FALSE(progress->IsTournamentResetAvailable() || progress->IsTournamentResetTriggerFree());
    at(22);
    EXPECT_TRUE(progress->IsTournamentResetAvailable() && progress->IsTournamentResetTriggerFree());
    // The remaining time counts towards a full day, 24 - 22 = 2 hours, even though a reset is
    // already possible. After that day it stays at zero and doesn't become negative.
    EXPECT_DOUBLE_EQ(progress->ResetTournamentTimeNeed().TotalHours(), 2);
    at(30);
    EXPECT_EQ(progress->ResetTournamentTimeNeed(), TimeSpan());

    // The tanks are marked as used at hour 30. At hour 54, a full day later, filling the list
    // again must leave them out.
    progress->SetUsedTank({TankType::Abrams, TankType::German}, 3);
    progress->SetLastDateTournament(Clock::Now(), 3);
    content->FillUsedInTournamentTanks({1, 3});
    EXPECT_TRUE(content->IsUsedInTournamentTank(TankType::German));
    at(54);
    content->FillUsedInTournamentTanks({1, 3});
    EXPECT_FALSE(content->IsUsedInTournamentTank(TankType::German));
}

TEST_F(ProgressTest, CratesGiveWhatATankLacksOrOneOfTwoSpecialWeapons) {
    const TemporaryFolder folder;
    // Only these weapons get a template. Nuke, Rain and Unicorn have none and so can't be handed
    // out, which the checks below rely on.
    for (const char* const weapon : {"BigShot", "Napalm", "Cactus", "Tornado"}) {
        WriteFileSafely(folder / "templates/weapons" / (weapon + std::string(".json")), "{}");
    }
    Resources::SetFolder(folder);
    // A level other than the starting one shows that the crate takes over the player's own level.
    progress->SetWeaponInfo(WeaponType::Napalm, 3, 2);
    const WeaponBar start = content->GetStartWeaponForTank(TankType::Abrams);
    // The second argument is what the tank already holds. Abrams has BigShot and Napalm, so with
    // the first of them given only Napalm is lacking.
    const WeaponBar lacking = content->GetRegularWeaponForTank(TankType::Abrams, {start[0]});
    ASSERT_EQ(lacking.size(), 1u);
    EXPECT_EQ(lacking[0]->type, WeaponType::Napalm);
    EXPECT_EQ(lacking[0]->level, 3);
    const WeaponBar lent = content->GetStartWeaponForTank(TankType::German);
    ASSERT_EQ(lent.size(), 2u);
    EXPECT_EQ(lent[1]->type, WeaponType::BigShot) << "in place of a weapon without a template";

    // Holding the pointers keeps every crate alive, so no address can be used again. Two rounds of
    // 100 draws must then leave 200 different objects.
    std::set<std::shared_ptr<WeaponBarInfo>> crates;  // two tanks never count each other's shots
    RandomGenerator chances;
    const auto specialWeapons = [&] {
        // PrepareMatch comes before the draws, so a change to typeOnlyInGame takes effect in the
        // next round. A hundred draws are plenty for both weapons of the match to turn up.
        content->PrepareMatch(chances);
        std::set<WeaponType> weapons;
        for (int i = 0; i < 100; ++i) {
            weapons.insert((*crates.insert(content->GetNonRegularWeaponForTank(chances).at(0)).first)->type);
        }
        return weapons;
    };
    EXPECT_EQ(specialWeapons(), (std::set{WeaponType::Cactus, WeaponType::Tornado})) << "the third has no template";
    // With Unicorn as the only special weapon and no template for it, nothing special is left to
    // give, and the crates fall back on ordinary weapons.
    content->typeOnlyInGame = {WeaponType::Unicorn};
    EXPECT_EQ(specialWeapons(), (std::set{WeaponType::BigShot, WeaponType::Napalm})) << "lent by the first tank";
    EXPECT_EQ(crates.size(), 200u);
}

TEST_F(ProgressTest, TheAverageWeaponLevelIsRoundedToEven) {
    progress->SetWeaponInfo(WeaponType::BigShot, 2, 0);
    progress->SetWeaponInfo(WeaponType::Napalm, 3, 0);
    // The average of 2 and 3 is 2.5, which goes to the even 2 where rounding half up would give 3.
    // A tank that isn't in the catalogue gets 0.
    EXPECT_EQ(content->AverageWeaponLevelForTank(TankType::Abrams), 2);
    EXPECT_EQ(content->AverageWeaponLevelForTank(TankType::T34), 0);
}

}  // namespace
