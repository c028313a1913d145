/*
 * Checks on each update whether the membership button may show: the proposal manager must offer it
 * and no subscription may be active.
 */
#include "MembershipButton.h"

#include "ProgressServices.h"
#include "ProposalManager.h"

COMPONENT(MembershipButton);

void MembershipButton::Describe(Fields& fields) { FIELDS(diamondMembershipButton); }

void MembershipButton::Update() {
    diamondMembershipButton->SetActive(ProposalManager::Instance()->IsDiamondMemvershipButtonAvailable() &&
                                       !ProgressServices::isSubscriptionActive());
}
