#pragma once

#include <map>

#include "Component.h"
#include "GameState.h"
#include "ProposalType.h"

// When one kind of popup comes, and how it opens. The rooms above hand theirs over before the game starts.
struct ProposalPopupRule {
    std::function<bool()> isAvailable;
    std::function<void()> open;
    bool isSpaced = true;  // not within two battles after the last one
};

// Opens at most one popup when the player comes back to the menu or sees a result.
class ProposalPopups : public Component {
public:
    void Describe(Fields& fields);

    static inline std::map<ProposalPopupType, ProposalPopupRule> rules;

    // The first one that is available comes.
    std::vector<ProposalPopupType> proposalPopupMenuPriority;
    std::vector<ProposalPopupType> proposalPopupResultPriority;

    ProposalPopupType GetProposalPopupType(GameState state) const;
    static bool ProposalPopupConditionByType(ProposalPopupType type);
    // Not in front of another popup.
    static void ShowProposalPopupWithType(ProposalPopupType type);

protected:
    void OnEnable() override;

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
};
