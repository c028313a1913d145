/*
 * Offers one membership product and passes a click on through OnBuyClick, together with the item
 * found by shopItemID. It doesn't refresh itself: its owner has to call SetPrice when it opens and
 * when items arrive.
 */
#include "SubscriptionButton.h"

#include "AnalyticsManager.h"
#include "LocalisationManager.h"
#include "ShopManager.h"

COMPONENT(SubscriptionButton);

void SubscriptionButton::Describe(Fields& fields) {
    FIELDS(shopItemID, periodKey, remoteLabelKey, label, loadPriceAnimation);
}

void SubscriptionButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &SubscriptionButton::Item_OnClick); }

void SubscriptionButton::SetPrice() {
    const ShopManager& shop = *ShopManager::Instance();
    StoreItem* const item = shop.GetStoreItemByID(shopItemID);
    const bool isKnown = item && shop.IsAllItemsReceived();
    label->Owner().SetActive(isKnown);
    loadPriceAnimation->SetActive(!isKnown);
    if (isKnown) {
        // Only the weekly product can show the trial text; the other periods keep their price even
        // while a trial is available.
        const bool isTrial = item == shop.WeeklySubscriptionStoreItem() && shop.TrialAvailable();
        label->text = isTrial ? "ui.popup.diamondmembership.trial.button"
                              : LocalisationManager::LocalizedStringOrSource(periodKey) + item->LocalizePrice();
        // Comes last, so that a remote text can replace the trial text as well as the price, with
        // the text made above as the default.
        if (!remoteLabelKey.empty()) {
            label->text = AnalyticsManager::RemoteSettingsGetString(remoteLabelKey, label->text);
        }
    }
}

void SubscriptionButton::Item_OnClick() {
    if (StoreItem* const item = ShopManager::Instance()->GetStoreItemByID(shopItemID)) {
        OnBuyClick(*item);
    }
}
