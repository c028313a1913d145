/*
 * Follows the log-in events while the popup is open. A log-in closes it, and the refusal that
 * tells of an existing Facebook account turns it into a question about merging, with new texts on
 * both buttons and the main label.
 */
#include "SwitchLinkPopup.h"

#include "HTTPRequestManager.h"

COMPONENT(SwitchLinkPopup);

void SwitchLinkPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(mainLabel, linkButton, switchButtonLabel, linkButtonLabel);
}

void SwitchLinkPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(HTTPRequestManager::OnSuccessfulLogin, &SwitchLinkPopup::HTTPRequestManager_OnSuccessfulLogin);
    Listen(HTTPRequestManager::OnResponseError, &SwitchLinkPopup::HTTPRequestManager_OnResponseError);
    linkButton->Owner().SetActive(HTTPRequestManager::Instance()->FacebookToken().empty());
}

void SwitchLinkPopup::HTTPRequestManager_OnResponseError(const ErrorResponseMessage& error) {
    // The message text is compared, not the code, so it must match the server's wording exactly.
    // Other errors leave the popup as it is.
    if (error.message == ErrorMessages::USER_HAVE_FB_ACCOUNT && !isMergeState) {
        isMergeState = true;
        switchButtonLabel->text = "ui.popup.linkswitch.yes.button.label";
        linkButtonLabel->text = "ui.popup.linkswitch.no.button.label";
        mainLabel->text = "ui.popup.linkswitch.merge.body.label";
    }
}
