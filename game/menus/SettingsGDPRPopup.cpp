/*
 * Fetches the address of the terms when the button is pressed and opens it in the browser,
 * provided the network check passes.
 */
#include "SettingsGDPRPopup.h"

#include "Browser.h"
#include "KxPrivacyManager.h"
#include "NoNetworkPopup.h"

COMPONENT(SettingsGDPRPopup);

void SettingsGDPRPopup::Describe(Fields& fields) { FIELDS(gdprButton); }

void SettingsGDPRPopup::OnEnable() { Listen(gdprButton->OnClick, &SettingsGDPRPopup::GdprButton_OnClick); }

void SettingsGDPRPopup::GdprButton_OnClick() {
    if (!NoNetworkPopup::CheckNetwork()) {
        return;
    }
    KxPrivacyManager::Instance()->GetTermsAndPolicyURI([](bool isThere, const std::string& address) {
        // The address is used only if isThere is true; a missing address and a failed opening end
        // in the same popup.
        if (!isThere || !OpenInBrowser(address)) {
            NoNetworkPopup::Open(NoPopupType::NoResponce);
        }
    });
}
