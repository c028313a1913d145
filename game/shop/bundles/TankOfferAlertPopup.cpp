/*
 * Gives two ways out of the question: cancel just hides the popup, while resume hides it and opens
 * the tank offer again.
 */
#include "TankOfferAlertPopup.h"

#include "GUIManager.h"
#include "PopupType.h"

COMPONENT(TankOfferAlertPopup);

void TankOfferAlertPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(cancelButton, resumeButton);
}

void TankOfferAlertPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(cancelButton->OnClick, &TankOfferAlertPopup::CancelButton_OnClick);
    Listen(resumeButton->OnClick, &TankOfferAlertPopup::ResumeButton_OnClick);
}

void TankOfferAlertPopup::ResumeButton_OnClick() {
    // The offer opens from the callback of Hide, so that this popup goes first.
    Hide([] { GUIManager::ShowPopup(PopupType::TankOfferProposal); });
}
