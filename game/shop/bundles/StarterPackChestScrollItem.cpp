/*
 * Shows in the chest shop how long the starter pack is still on offer. Start begins the period,
 * and LateUpdate renews the text and ends the proposal when no time is left.
 */
#include "StarterPackChestScrollItem.h"

#include "KxStoreManager.h"
#include "ProposalManager.h"

COMPONENT(StarterPackChestScrollItem);

void StarterPackChestScrollItem::Describe(Fields& fields) { FIELDS(timerTextMesh); }

// Without a store it couldn't be sold.
bool StarterPackChestScrollItem::IsAvailable() const {
    return KxStoreManager::store && ProposalManager::Instance()->IsStarterPackProposalAvailable();
}

void StarterPackChestScrollItem::Start() { ProposalManager::BeginStarterPackProposal(); }

void StarterPackChestScrollItem::LateUpdate() {
    const TimeSpan left = ProposalManager::PopupStarterPackTimer();
    timerTextMesh->text = ProposalManager::Instance()->GetProposalTimeString(left);
    // Zero alone isn't enough: the proposal is ended from here only while it still counts as
    // available.
    if (left == TimeSpan() && IsAvailable()) {
        ProposalManager::EndStarterPackProposal();
    }
}
