/*
 * Puts the coins of a pack, already summed up by PackStoreItem, into the player's progress.
 */
#include "CoinStoreItem.h"

#include "ProgressManager.h"

COMPONENT(CoinStoreItem);

void CoinStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(coinsReward, coinsBonusReward);
}

void CoinStoreItem::AddGoods(int32_t count) { ProgressManager::Instance()->AddCoins(count); }
