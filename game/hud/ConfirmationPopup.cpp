/*
 * Turns the two answers of the popup into moves: cancel goes back to the pause popup, exit leaves
 * the battle and then clears the popups. Both clicks are wired in OnEnable, once the base class
 * has done its own part.
 */
#include "ConfirmationPopup.h"

#include "GUIManager.h"
#include "LevelManager.h"
#include "PopupType.h"

COMPONENT(ConfirmationPopup);

void ConfirmationPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(cancelButton, exitButton);
}

void ConfirmationPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(cancelButton->OnClick, &ConfirmationPopup::CloseButton_OnClick);
    Listen(exitButton->OnClick, &ConfirmationPopup::ExitButton_OnClick);
}

void ConfirmationPopup::CloseButton_OnClick() { GUIManager::ShowPopup(PopupType::PausePopup); }

void ConfirmationPopup::ExitButton_OnClick() {
    LevelManager::Instance()->LeaveBattle();
    GUIManager::Instance()->ClearPopups();  // also the one that a tank's death is about to show
}
