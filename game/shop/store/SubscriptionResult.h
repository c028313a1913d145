#pragma once

#include <string>

#include "DateTime.h"

// One period of a membership, as the store has it in its books. Without a product there was none. All dates are UTC.
struct SubscriptionResult {
    std::string productID;
    std::string subscriptionID;  // a renewal gets another one
    DateTime purchaseDate;
    DateTime expirationDate;
};
