/*
 * Adds the icon of the tank last put on offer to the base proposal. It is set once in Start, so a
 * later change of that tank doesn't reach it.
 */
#include "ProposalTankOffer.h"

#include "ContentManager.h"
#include "ProgressManager.h"

COMPONENT(ProposalTankOffer);

void ProposalTankOffer::Describe(Fields& fields) {
    ProposalChestShop::Describe(fields);
    FIELDS(tankIconSprite);
}

void ProposalTankOffer::Start() {
    ProposalChestShop::Start();
    // For a type without a tank the sprite keeps the image it had.
    if (const GUITank* const tank =
            ContentManager::Instance()->GetTankByType(ProgressManager::Instance()->LastTankOfferType())) {
        tankIconSprite->SetSprite(tank->tankBigIconSpriteName);
    }
}
