/*
 * Ties the starter pack to the proposals. A rule registered before the first scene tells whether
 * it is available and how much time is left, Start begins its period, and UpdateTimer ends it as
 * soon as nothing is left.
 */
#include "ProposalStarterPack.h"

#include "KxStoreManager.h"
#include "ProposalManager.h"

COMPONENT(ProposalStarterPack);

// Without a store only its popup gives it away.
static const BeforeFirstScene CONNECT([] {
    ProposalManager::rules[ProposalType::StarterPack] = {
        [] { return KxStoreManager::store && ProposalManager::Instance()->IsStarterPackProposalAvailable(); },
        &ProposalManager::PopupStarterPackTimer};
});

void ProposalStarterPack::Start() {
    ProposalChestShop::Start();
    ProposalManager::BeginStarterPackProposal();
}

void ProposalStarterPack::UpdateTimer(const std::string& time) {
    ProposalChestShop::UpdateTimer(time);
    if (ProposalManager::PopupStarterPackTimer() == TimeSpan()) {
        ProposalManager::EndStarterPackProposal();
    }
}
