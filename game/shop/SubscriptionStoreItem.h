#pragma once

#include "StoreItem.h"

enum class SubscriptionItemType { None = 0, Week = 1, Month = 2, Year = 3 };

// The membership for a while.
class SubscriptionStoreItem : public StoreItem {
public:
    void Describe(Fields& fields);

    SubscriptionItemType subscriptionType = SubscriptionItemType::None;
    bool isTrial = false;  // begins with free days
};
