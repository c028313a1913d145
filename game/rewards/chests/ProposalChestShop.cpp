/*
 * Shows in the menu how long a chest still needs, if a label was assigned, and opens the chest
 * shop over the screen on a tap.
 */
#include "ProposalChestShop.h"

#include "GUIScreenManager.h"

COMPONENT(ProposalChestShop);

void ProposalChestShop::Describe(Fields& fields) {
    ProposalBase::Describe(fields);
    FIELDS(timerLabel);
}

void ProposalChestShop::UpdateTimer(const std::string& time) {
    ProposalBase::UpdateTimer(time);
    if (timerLabel) {
        timerLabel->text = time;
    }
}

void ProposalChestShop::OpenProposal() {
    ProposalBase::OpenProposal();
    GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
}
