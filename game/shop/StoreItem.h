#pragma once

#include "AnalyticsKeys.h"
#include "PurchaseCallbackInfo.h"
#include "ShopItem.h"

// Something that the phone's store sells. Each kind grants its own goods when the store reports the purchase.
class StoreItem : public ShopItem {
public:
    void Describe(Fields& fields);

    bool isConsumable = false;  // can be bought again and again
    int32_t priceTier = 0;      // of the store: a cent below so many dollars

    // Calls back with true when the goods are given away here and now: the caller grants them then. What a store sells
    // comes by itself, and the events of ShopManager tell how it went.
    void Buy(const BuyCallback& callback);
    // Without the bonus of those who pay, and as often as somebody watches the video.
    virtual void GiveAway() {}
    virtual void PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation);

    // Empty until the store has told it.
    std::string LocalizePrice();
    bool IsDataReceived() const { return !localizePrice.empty(); }
    void UpdatePrice(const std::string& price) { localizePrice = price; }
    float PriceTier() const { return std::max(0.0f, static_cast<float>(priceTier) - 0.01f); }

protected:
    std::string ValidationName() const;  // of the last purchase
    void SendPurchaseEvent(const char* name, KxTransactionState state) const;

private:
    std::string localizePrice;
    KxPurchaseValidationState currentValidationState = KxPurchaseValidationState::Undefined;
};
