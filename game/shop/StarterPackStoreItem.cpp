/*
 * Grants the starter pack, either paid for or given away. Both ways add coins and gems and end the
 * proposal, but only a purchase adds chests.
 */
#include "StarterPackStoreItem.h"

#include "ProgressManager.h"
#include "ProposalManager.h"

COMPONENT(StarterPackStoreItem);

void StarterPackStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(coinsReward, gemsReward, numberOfChests, chestType);
}

void StarterPackStoreItem::GiveAway() {
    // Coins, gems and the end of the proposal are saved together.
    const CustomPrefs::Together together;
    ProgressManager::Instance()->AddCoins(coinsReward);
    ProgressManager::Instance()->AddGems(gemsReward);
    ProposalManager::EndStarterPackProposal();
}

void StarterPackStoreItem::PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) {
    // The base call below marks the pack as bought, so it must come last.
    if (!Bought()) {
        OnStarterPackPurchased();
        GiveAway();
        ProgressManager::Instance()->AddChestsCountByType(chestType, numberOfChests);
        SendPurchaseEvent(AnalyticsKeys::PURCHASE_STARTER_PACK, state);
    }
    StoreItem::PurchaseComplete(state, validation);
}
