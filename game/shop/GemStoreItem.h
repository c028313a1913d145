#pragma once

#include "PackStoreItem.h"

class GemStoreItem : public PackStoreItem {
public:
    void Describe(Fields& fields);

    int32_t gemsReward = 0;
    int32_t gemsBonusReward = 0;  // for who pays money

protected:
    void AddGoods() override;
    const char* PurchaseEventName() const override { return "purchase_gems"; }
};
