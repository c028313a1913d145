/*
 * Tells PackStoreItem how many coins a pack holds, how many come on top, and which event reports
 * the sale.
 */
#pragma once

#include "PackStoreItem.h"

class CoinStoreItem : public PackStoreItem {
public:
    void Describe(Fields& fields);

    int32_t coinsReward = 0;
    // Added by SetBought(), left out by GiveAway().
    int32_t coinsBonusReward = 0;  // for who pays money

    int32_t StoreItemContentCount() const override { return coinsReward; }
    int32_t StoreItemBonusContentCount() const override { return coinsBonusReward; }

protected:
    void AddGoods(int32_t count) override;
    const char* PurchaseEventName() const override { return AnalyticsKeys::PURCHASE_COINS; }
};
