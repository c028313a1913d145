#pragma once

#include "StoreItem.h"

// A pack of one currency, in four sizes: "coins.s" to "coins.xl".
class PackStoreItem : public StoreItem {
public:
    void SetBought(bool value) override;

protected:
    // Reward and bonus, and the name of what was bought.
    virtual void AddGoods() = 0;
    virtual const char* PurchaseEventName() const = 0;
};
