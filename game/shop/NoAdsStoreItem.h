#pragma once

#include "StoreItem.h"

// Who bought it sees no advertisements: the progress asks the shop for it.
class NoAdsStoreItem : public StoreItem {
public:
    static inline Event<> OnRemoveAdsPurchased;

    void PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) override;
};
