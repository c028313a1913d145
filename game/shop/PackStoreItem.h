#pragma once

#include "StoreItem.h"

// A pack of one currency, in four sizes: "coins.s" to "coins.xl".
class PackStoreItem : public StoreItem {
public:
    virtual int32_t StoreItemContentCount() const = 0;
    virtual int32_t StoreItemBonusContentCount() const = 0;

    void GiveAway() override;
    void SetBought(bool value) override;

protected:
    virtual void AddGoods(int32_t count) = 0;
    virtual const char* PurchaseEventName() const = 0;

private:
    std::string Size() const;
    void PlaySound() const;
};
