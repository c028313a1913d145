/*
 * One press of the button opens the configured store page in the browser and then hides the popup,
 * which stays otherwise passive.
 */
#include "MultiplayerUpdatePopup.h"

#include "Browser.h"

COMPONENT(MultiplayerUpdatePopup);

void MultiplayerUpdatePopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(updateButton, storePage);
}

void MultiplayerUpdatePopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(updateButton->OnClick, &MultiplayerUpdatePopup::UpdateButton_OnClick);
}

void MultiplayerUpdatePopup::UpdateButton_OnClick() {
    OpenInBrowser(storePage);
    Hide();
}
