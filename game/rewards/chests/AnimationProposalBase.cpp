/*
 * Opens an offer through its chest component, which plays the animation and shows the prizes. The
 * offer marks itself as open only once the chest has accepted, and the callback clears that mark
 * when the player has everything.
 */
#include "AnimationProposalBase.h"

#include "GameManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"

COMPONENT(AnimationProposalBase);

void AnimationProposalBase::Describe(Fields& fields) {
    ProposalBase::Describe(fields);
    FIELDS(chest, returnGameState);
}

void AnimationProposalBase::OpenProposal() {
    const CustomPrefs::Together together;
    const bool isOpening = chest->PlayChestAnimation(false, [self = Ref(this)] {
        // The shared state is cleared even when the offer has gone meanwhile; only the rest needs
        // it alive.
        ProposalManager::Instance()->CurrentState = ProposalState::None;
        if (self) {
            self->FinishOpening();
        }
    });
    if (!isOpening) {
        // A refused opening leaves the state, the video flag and the listeners untouched.
        return;
    }
    ProposalManager::Instance()->CurrentState = ProposalState::Open;
    if (type == ProposalType::VideoChest) {
        ProgressManager::Instance()->SetIsNeedShowVideoChest(false);
    }
    ProposalBase::OpenProposal();
    OnChestOpened();
}

void AnimationProposalBase::FinishOpening() {
    if (type == ProposalType::DailyChest) {
        GameManager::Instance()->SetCurrentGameState(returnGameState);
    }
}
