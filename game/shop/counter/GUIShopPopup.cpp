/*
 * Refreshes the counter's prices whenever the popup is about to show, and closes it one second
 * after a sale that leaves nothing more to buy.
 */
#include "GUIShopPopup.h"

#include "Scheduler.h"

COMPONENT(GUIShopPopup);

void GUIShopPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(counter);
}

void GUIShopPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(counter->OnSold, &GUIShopPopup::ShopCounter_OnSold);
}

void GUIShopPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    // The sale that closed the popup left the counter disabled, so it has to be enabled again
    // here.
    counter->SetEnabled(true);
    counter->CheckPrices();
    GUIPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void GUIShopPopup::ShopCounter_OnSold(const StoreItem& item, bool isGivenAway) {
    constexpr float TIME_TO_SEE_IT = 1;
    // A consumable that was paid for closes the popup too; only one that was given away keeps it
    // open.
    const bool isThereMore = isGivenAway && item.isConsumable;
    if (!isThereMore) {
        counter->SetEnabled(false);
        Scheduler::CallMethodWithDelay(
            this, [this] { Hide(); }, TIME_TO_SEE_IT);
    }
}
