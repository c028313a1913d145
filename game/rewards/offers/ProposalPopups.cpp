/*
 * Chooses a popup when the game state changes to the menu or the result screen and opens it after
 * a short delay. The state picks one of two priority lists, each entry is tested against its rule
 * in the shared map, and the first that passes is scheduled. The membership hook on GameManager
 * goes straight to the opening step, past the lists and the battle counter.
 */
#include "ProposalPopups.h"

#include "GUIManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "Scheduler.h"

COMPONENT(ProposalPopups);

// Who comes back after a while is invited to the club whatever was shown last.
static const BeforeFirstScene CONNECT([] {
    GameManager::services.offerMembership = [] {
        const auto rule = ProposalPopups::rules.find(ProposalPopupType::Subscribe);
        if (rule != ProposalPopups::rules.end() && rule->second.isAvailable()) {
            ProposalPopups::ShowProposalPopupWithType(ProposalPopupType::Subscribe);
        }
    };
});

void ProposalPopups::Describe(Fields& fields) { FIELDS(proposalPopupMenuPriority, proposalPopupResultPriority); }

void ProposalPopups::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &ProposalPopups::GameManager_OnGameStateChanged);
}

bool ProposalPopups::ProposalPopupConditionByType(ProposalPopupType type) {
    const auto rule = rules.find(type);
    // The lookup has to come first, since the later tests read the rule. A type without a rule
    // counts as unavailable, and an unspaced one ignores the battle counter.
    return rule != rules.end() &&
           (!rule->second.isSpaced || ProgressManager::Instance()->BattlesCountBetweenOffset() <= 0) &&
           rule->second.isAvailable();
}

ProposalPopupType ProposalPopups::GetProposalPopupType(GameState state) const {
    static const std::vector<ProposalPopupType> NONE;
    const auto& priority = state == GameState::Menu     ? proposalPopupMenuPriority
                           : state == GameState::Result ? proposalPopupResultPriority
                                                        : NONE;
    const auto type = std::ranges::find_if(priority, &ProposalPopups::ProposalPopupConditionByType);
    return type == priority.end() ? ProposalPopupType::None : *type;
}

void ProposalPopups::GameManager_OnGameStateChanged(GameState, GameState state) {
    constexpr int BATTLES_BETWEEN = 2;
    constexpr float DELAY = 0.5f;  // seconds in which the screen arrives
    // Who has just won a cup is cheered in the menu.
    const bool isCheered =
        state == GameState::Menu && LevelManager::Instance()->HasEndedTournament(ResultScreenType::Win);
    const ProposalPopupType type = isCheered ? ProposalPopupType::None : GetProposalPopupType(state);
    if (type == ProposalPopupType::None) {
        return;
    }
    // The gap starts when the popup is chosen, not when it opens, and unspaced popups start it
    // too.
    ProgressManager::Instance()->SetBattlesCountBetweenOffset(BATTLES_BETWEEN);
    Scheduler::CallMethodWithDelay(
        this,
        [type, state] {
            // The player may have left the screen during the delay, and the popup belongs only to
            // the state it was chosen for.
            if (GameManager::Instance()->CurrentGameState() == state) {
                ShowProposalPopupWithType(type);
            }
        },
        DELAY);
}

void ProposalPopups::ShowProposalPopupWithType(ProposalPopupType type) {
    if (!GUIManager::ActivePopup()) {
        // Throws for a type that has no rule, so callers look the rule up first.
        rules.at(type).open();
    }
}
