#include "ProposalBase.h"

#include "ProposalManager.h"

COMPONENT(ProposalBase);

void ProposalBase::Describe(Fields& fields) { FIELDS(type, proposalRootCell, notificationSceneObject); }

void ProposalBase::ShowNotification() {
    if (notificationSceneObject) {
        notificationSceneObject->SetActive(ProposalManager::Instance()->ProposalMenuConditionByType(type));
    }
}
