/*
 * Shows or hides the button on every update, so that it goes soon after the player joins.
 */
#include "MembershipButton.h"

#include "KxStoreManager.h"
#include "ProgressServices.h"
#include "ProposalManager.h"

COMPONENT(MembershipButton);

void MembershipButton::Describe(Fields& fields) { FIELDS(diamondMembershipButton); }

// Without a store nobody could join.
void MembershipButton::Update() {
    // The store is tested first, and without one the other two aren't asked.
    diamondMembershipButton->SetActive(KxStoreManager::store &&
                                       ProposalManager::Instance()->IsDiamondMemvershipButtonAvailable() &&
                                       !ProgressServices::isSubscriptionActive());
}
