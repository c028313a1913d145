#pragma once

#include "PackStoreItem.h"

class CoinStoreItem : public PackStoreItem {
public:
    void Describe(Fields& fields);

    int32_t coinsReward = 0;
    int32_t coinsBonusReward = 0;  // for who pays money

protected:
    void AddGoods() override;
    const char* PurchaseEventName() const override { return "purchase_coins"; }
};
