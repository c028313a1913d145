#pragma once

#include "ChestAnimation.h"
#include "GameState.h"
#include "ProposalBase.h"

// An offer whose chest opens on the spot. It is back in its place when the player has the prizes.
class AnimationProposalBase : public ProposalBase {
public:
    void Describe(Fields& fields);

    static inline Event<> OnChestOpened;

    Ref<ChestAnimation> chest;
    GameState returnGameState = GameState::Menu;  // after the chest of a day

    void OpenProposal() override;

protected:
    virtual void FinishOpening();
};
