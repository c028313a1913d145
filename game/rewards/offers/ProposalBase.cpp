/*
 * Switches the badge of an offer's button, at the start and with each timer update.
 */
#include "ProposalBase.h"

#include "ProposalManager.h"

COMPONENT(ProposalBase);

void ProposalBase::Describe(Fields& fields) { FIELDS(type, proposalRootCell, notificationSceneObject); }

void ProposalBase::ShowNotification() {
    if (notificationSceneObject) {
        const ProposalManager& offers = *ProposalManager::Instance();
        // A timer chest can be available through its video chest while its own wait still runs, so
        // both are checked.
        notificationSceneObject->SetActive(offers.ProposalMenuConditionByType(type) &&
                                           offers.ProposalTimeNeedWithType(type) == TimeSpan());
    }
}
