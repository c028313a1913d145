/*
 * Gives PackStoreItem the amounts of gems in a pack and the event that reports its sale.
 */
#pragma once

#include "PackStoreItem.h"

class GemStoreItem : public PackStoreItem {
public:
    void Describe(Fields& fields);

    int32_t gemsReward = 0;
    // With 100 gems and 20 on top, SetBought(true) adds 120 and GiveAway() 100.
    int32_t gemsBonusReward = 0;  // for who pays money

    int32_t StoreItemContentCount() const override { return gemsReward; }
    int32_t StoreItemBonusContentCount() const override { return gemsBonusReward; }

protected:
    void AddGoods(int32_t count) override;
    const char* PurchaseEventName() const override { return AnalyticsKeys::PURCHASE_GEMS; }
};
