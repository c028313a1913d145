#include "CoinStoreItem.h"

#include "ProgressManager.h"

COMPONENT(CoinStoreItem);

void CoinStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(coinsReward, coinsBonusReward);
}

void CoinStoreItem::AddGoods() { ProgressManager::Instance()->AddCoins(coinsReward + coinsBonusReward); }
