/*
 * Opens the store page on a press, remembers that in ProgressManager and closes the popup.
 */
#include "RateUsPopup.h"

#include "Browser.h"
#include "ProgressManager.h"

COMPONENT(RateUsPopup);

void RateUsPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(rateButton, storePage);
}

void RateUsPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(rateButton->OnClick, &RateUsPopup::RateButton_OnClick);
}

void RateUsPopup::RateButton_OnClick() {
    OpenInBrowser(storePage);
    // The press is what counts: the flag is set whatever OpenInBrowser returns.
    ProgressManager::Instance()->SetIsRateUsWasOpened(true);
    Hide();
}
