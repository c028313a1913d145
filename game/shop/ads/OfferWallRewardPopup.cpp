/*
 * Offers gems earned on the offerwall and closes when the claimed amount is confirmed. A reward
 * opens the popup, a click asks to spend it, and the answer closes it or lets the player leave.
 */
#include "OfferWallRewardPopup.h"

#include "AdvertisingManager.h"
#include "GUIManager.h"
#include "NoNetworkPopup.h"
#include "Scheduler.h"
#include "WebRequest.h"

COMPONENT(OfferWallRewardPopup);

void OfferWallRewardPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(claimButton, rewardTextMesh);
}

void OfferWallRewardPopup::Awake() {
    // Heard for the whole life of the component, since this event is what opens the popup while it
    // is hidden.
    ListenWhileAlive(AdvertisingManager::OnOfferwallRewardReady,
                     &OfferWallRewardPopup::AdvertisingManager_OnOfferwallRewardReady);
}

void OfferWallRewardPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(claimButton->OnClick, &OfferWallRewardPopup::ClaimButton_OnClick);
    Listen(AdvertisingManager::OnOfferwallRewardSpend,
           &OfferWallRewardPopup::AdvertisingManager_OnOfferwallRewardSpend);
    // Each showing starts without a way out except claiming.
    SetActiveCloseButton(false);
    isClaiming = false;
}

void OfferWallRewardPopup::AdvertisingManager_OnOfferwallRewardReady(int gemsCount) {
    rewardAmount = gemsCount;
    rewardTextMesh->text = fmt::format("+{}", gemsCount);
    GUIManager::ShowPopup(typePopup);
}

// Who can't get the gems now may leave: the wall keeps them.
void OfferWallRewardPopup::ClaimButton_OnClick() {
    constexpr float PATIENCE = 5;  // seconds
    AdvertisingManager& ads = *AdvertisingManager::Instance();
    const bool isConnected = WebRequest::IsNetworkReachable();
    if (!isConnected || !ads.IsOfferwallAvailable()) {
        NoNetworkPopup::Open(isConnected ? NoPopupType::NoServerConnect : NoPopupType::NoNetwork);
        SetActiveCloseButton(true);
    } else if (!std::exchange(isClaiming, true)) {
        // Reached by the first click only; further ones are ignored until an answer clears
        // isClaiming. After 5 seconds without one the player may leave.
        Scheduler::CallMethodWithDelay(
            this, [this] { SetActiveCloseButton(true); }, PATIENCE);
        ads.SpendOfferwallCurrency(rewardAmount);
    }
}

void OfferWallRewardPopup::AdvertisingManager_OnOfferwallRewardSpend(int reward) {
    isClaiming = false;
    // With 50 gems claimed, an answer of 50 closes the popup; any other number only shows the
    // close button, and claiming can be tried again.
    if (reward == rewardAmount) {
        CloseButton_OnClick();
    } else {
        SetActiveCloseButton(true);
    }
}
