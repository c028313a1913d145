/*
 * Adds two rows of buttons to the debug GUI. CONNECT subscribes before the first scene, and the
 * handler appends the rows whenever they are asked for. The buttons act directly on the managers,
 * past the wheel and the list of owed rewards.
 */
#include "CustomGUI.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"

// What testers give themselves, where they begin again, and how they turn the clock that offers and gifts go by.

static std::string Change(int count, const char* unit) {
    // The sign is written apart from the number, which is why the number loses its own: -1000 gems
    // become "- 1000 gem".
    return fmt::format("{} {} {}", count < 0 ? '-' : '+', std::abs(count), unit);
}

static DebugItem Gems(int count) {
    // The count is captured by value, because the function has long returned when the button is
    // pressed.
    return {Change(count, "gem"), [=] { ProgressManager::Instance()->AddGems(count); }};
}

static DebugItem Coins(int count) {
    return {Change(count, "c"), [=] { ProgressManager::Instance()->AddCoins(count); }};
}

static DebugItem Clock(const char* text, double hours) {
    return {text, [=] {
                // Builds on the present offset, so presses add up: "+ day" and then "- 1h" leave
                // 23 hours.
                ProposalManager::SetTimeSpanOffset(ProposalManager::TimeSpanOffset() + TimeSpan::FromHours(hours));
            }};
}

static void LoseBattle() {
    ProgressManager::Instance()->BattleFinish(LevelType::VsAILevel, false);
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    CustomDebug::Log("{} battles", ProgressManager::Instance()->BattleCount());
}

static void PlayTutorial() {
    // Set back first, so the tutorial starts with no battles counted.
    ProgressManager::Instance()->SetBattleCount(0);
    LevelManager::Instance()->StartTutorial(0, false);
}

static void GiveCards() {
    constexpr int CARDS = 100;
    for (const CardNeeds::Weapon& weapon : RouletteManager::FindNeeds().weapons) {
        // The count is set, not raised: a weapon with 30 cards has 100 afterwards, and a second
        // press changes nothing. Weapons that FindNeeds leaves out keep what they have.
        ProgressManager::Instance()->SetWeaponCardsCount(weapon.type, CARDS);
    }
}

static const BeforeFirstScene CONNECT([] {
    // Static, so that the subscription outlives this function.
    static const Subscription TESTERS = CustomGUI::OnDebugGUI.Subscribe([](DebugRows& rows) {
        rows.push_back({Gems(1000), Gems(-1000), Gems(10), Gems(-10), Coins(1000), Coins(-1000)});
        rows.push_back({{"Tutorial", PlayTutorial},
                        {"+ Battle", LoseBattle},
                        Clock("+ 1h", 1),
                        Clock("- 1h", -1),
                        Clock("+ day", 24),
                        Clock("- day", -24),
                        {"Add 100 card to Weapons", GiveCards},
                        {"Predict purchase", [] { ProgressManager::Instance()->PredictPurchase(); }}});
    });
});
