/*
 * A bundle whose amounts are set as described fields; buying grants all of them, giving away
 * leaves the chests out.
 */
#pragma once

#include "ChestsType.h"
#include "StoreItem.h"

// A bit of everything, once.
class StarterPackStoreItem : public StoreItem {
public:
    void Describe(Fields& fields);

    // Raised before the goods are added.
    static inline Event<> OnStarterPackPurchased;

    int32_t coinsReward = 0;
    int32_t gemsReward = 0;
    int32_t numberOfChests = 0;
    ChestsType chestType = ChestsType::None;

    void GiveAway() override;
    void PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) override;
};
