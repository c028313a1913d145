/*
 * Holds a clone of the current offer's template on a button and swaps it when the type changes.
 * The type is checked on enabling, at each tick of the offer's time and in Welcome, all through
 * InitializeProposalWithType. currentProposal is empty while no offer can be shown, so its users
 * test it first.
 */
#include "OfferPlace.h"

#include "Constant.h"
#include "EffectManager.h"
#include "ProposalManager.h"

COMPONENT(OfferPlace);

void OfferPlace::Describe(Fields& fields) { FIELDS(proposalButton, proposalButtonScaler, proposalBounceTween); }

void OfferPlace::OnEnable() {
    Listen(proposalButton->OnClick, &OfferPlace::ProposalButton_OnClick);
    Listen(ProposalBase::OnProposalReload, &OfferPlace::ProposalBase_OnProposalReload);
    Listen(ProposalManager::ProposalTimeChange, &OfferPlace::ProposalManager_ProposalTimeChange);
    // Comes after the listeners, so that a reload event raised while the first offer is set up
    // already reaches the scaler.
    InitializeProposalWithType(ProposalManager::Instance()->GetProposalType());
}

void OfferPlace::InitializeProposalWithType(ProposalType type) {
    const ProposalManager& offers = *ProposalManager::Instance();
    // Ticks come here again and again, and this keeps them from rebuilding the same offer. While
    // there is none, each tick tries anew, so an offer turns up once it becomes available.
    if (currentProposal && currentProposal->type == type) {
        return;
    }
    if (currentProposal) {
        // The whole object of the old offer goes, not just its component, or its picture would
        // stay under the new one.
        Destroy(&currentProposal->Owner());
    }
    const ProposalBase* const original =
        offers.IsChestShopButtonAvailable() ? offers.GetProposalTemplateWithType(type) : nullptr;
    // Without a template the button itself is hidden, and the clone below is skipped in what
    // follows.
    proposalButton->Owner().SetActive(original != nullptr);
    currentProposal = Clone(original, &proposalButton->GetTransform());
    if (currentProposal) {
        currentProposal->ReloadProposal();
    }
}

void OfferPlace::Welcome() {
    InitializeProposalWithType(ProposalManager::Instance()->GetProposalType());
    // Back to the beginning first, so that a second welcome during the bounce plays it in full.
    proposalBounceTween->ResetTween();
    proposalBounceTween->Play(true);
    EffectManager::Instance()->PlayEffectWith(EffectType::ClaimTournamentChest, &proposalBounceTween->GetTransform(),
                                              true);
}

void OfferPlace::ProposalManager_ProposalTimeChange(const std::string& time, ProposalType type) {
    // The type may have changed with this tick, so the offer is swapped before the time is written
    // to it.
    InitializeProposalWithType(type);
    if (currentProposal) {
        currentProposal->UpdateTimer(time);
    }
}

void OfferPlace::ProposalBase_OnProposalReload(bool isAvailable) { proposalButtonScaler->SetEnabled(isAvailable); }

void OfferPlace::ProposalButton_OnClick() {
    if (currentProposal) {
        // The game point is set before the offer opens, and not at all if there is none.
        Constant::changeState(GamePoint::Shop);
        currentProposal->OpenProposal();
    }
}
