/*
 * Opens the popup that sells the removal of advertisements, unless ProgressManager says it is
 * already bought.
 */
#include "ProposalNoAds.h"

#include "GUIManager.h"
#include "PopupType.h"
#include "ProgressManager.h"

COMPONENT(ProposalNoAds);

void ProposalNoAds::OpenProposal() {
    if (!ProgressManager::Instance()->NoAdsBought()) {
        GUIManager::ShowPopup(PopupType::RemoveAd);
    }
}
