/*
 * Announces and reports a purchase only while Bought() is still false, which is asked before the
 * base class takes its turn.
 */
#include "NoAdsStoreItem.h"

COMPONENT(NoAdsStoreItem);

void NoAdsStoreItem::PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) {
    if (!Bought()) {
        OnRemoveAdsPurchased();
        SendPurchaseEvent(AnalyticsKeys::PURCHASE_NO_ADS, state);
    }
    StoreItem::PurchaseComplete(state, validation);
}
