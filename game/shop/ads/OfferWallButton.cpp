/*
 * Opens the offerwall on a click, notes the time and tells its listeners.
 */
#include "OfferWallButton.h"

#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "NoNetworkPopup.h"
#include "ProgressManager.h"

COMPONENT(OfferWallButton);

void OfferWallButton::Describe(Fields& fields) { FIELDS(eventName); }

void OfferWallButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &OfferWallButton::Item_OnClick); }

void OfferWallButton::Item_OnClick() {
    // Sent before the network check, so clicks made offline count too. The time and OnOpened
    // follow only if the check passes.
    AnalyticsManager::SendEvent(eventName);
    if (!NoNetworkPopup::CheckNetwork()) {
        return;
    }
    AdvertisingManager::Instance()->ShowOfferwall();
    ProgressManager::Instance()->SetLastOfferwallEnter(Clock::Now());
    OnOpened();
}
