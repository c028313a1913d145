#include "NoAdsStoreItem.h"

COMPONENT(NoAdsStoreItem);

void NoAdsStoreItem::PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) {
    if (!Bought()) {
        OnRemoveAdsPurchased();
        SendPurchaseEvent("purchase_no_ads", state);
    }
    StoreItem::PurchaseComplete(state, validation);
}
