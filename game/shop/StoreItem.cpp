/*
 * Carries a purchase from the button to ShopManager and marks the item as bought when the store
 * reports back. Derived kinds add their goods and then call PurchaseComplete here.
 */
#include "StoreItem.h"

#include "AnalyticsManager.h"
#include "GameManager.h"
#include "KxStoreManager.h"
#include "ProgressManager.h"
#include "ShopManager.h"
#include "StringExtension.h"

using Keys = AnalyticsKeys::ParametersKeys;

void StoreItem::Describe(Fields& fields) {
    ShopItem::Describe(fields);
    FIELDS(isConsumable, priceTier);
}

void StoreItem::Buy(const BuyCallback& callback) {
    const bool isGivenAway = KxStoreManager::SkipInDevelopment();
    const bool isRequested = ShopManager::Instance()->PurchaseStoreProduct(*this);
    // The callback gets true for a giveaway and false for a missing price. Otherwise it isn't
    // called, even if the purchase fails later.
    if (callback && (isGivenAway || !isRequested)) {
        callback(isGivenAway);
    }
}

void StoreItem::PurchaseComplete(KxTransactionState, KxPurchaseValidationState validation) {
    // A consumable passes every time, others only once. SetBought is virtual, so a tank is
    // unlocked through this call.
    if (isConsumable || !Bought()) {
        currentValidationState = validation;
        SetBought(true);
    }
}

std::string StoreItem::LocalizePrice() {
    // A price the store already knows is fetched on demand, without raising OnItemsRecieved.
    if (!IsDataReceived()) {
        ShopManager::UpdateItemPrice(*this);
    }
    return localizePrice;
}

std::string StoreItem::ValidationName() const {
    return PascalToSnakeCase(std::string(EnumToText(currentValidationState)));
}

// Not for what was only restored.
void StoreItem::SendPurchaseEvent(const char* name, KxTransactionState state) const {
    if (state == KxTransactionState::Purchased) {
        AnalyticsManager::SendEvent(name, {{Keys::PLACEMENT, EnumToText(GameManager::Instance()->CurrentGameState())},
                                           {Keys::MINUTES_GAME, ProgressManager::Instance()->TotalGameMinutes()},
                                           {Keys::VALIDATION_STATE, ValidationName()}});
    }
}
