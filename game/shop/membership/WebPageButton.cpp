/*
 * Opens `address` in the browser when the item on the same object is clicked; an empty address or
 * a failed opening brings up a popup instead.
 */
#include "WebPageButton.h"

#include "Browser.h"
#include "NoNetworkPopup.h"

COMPONENT(WebPageButton);

void WebPageButton::Describe(Fields& fields) { FIELDS(address); }

void WebPageButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &WebPageButton::Item_OnClick); }

void WebPageButton::Item_OnClick() {
    if (address.empty() || !OpenInBrowser(address)) {
        NoNetworkPopup::Open(NoPopupType::NoResponce);
    }
}
