#include "StarterPackStoreItem.h"

#include "ProgressManager.h"

COMPONENT(StarterPackStoreItem);

void StarterPackStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(coinsReward, gemsReward, numberOfChests, chestType);
}

void StarterPackStoreItem::PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) {
    if (!Bought()) {
        OnStarterPackPurchased();
        ProgressManager& progress = *ProgressManager::Instance();
        progress.AddCoins(coinsReward);
        progress.AddGems(gemsReward);
        progress.AddChestsCountByType(chestType, numberOfChests);
        SendPurchaseEvent("purchase_starter_pack", state);
    }
    StoreItem::PurchaseComplete(state, validation);
}
