#pragma once

#include <functional>
#include <string>

#include "DateTime.h"

// What the player's progress asks of the shop, the membership and the offers, which lie above it. They hand their
// functions over before the game starts.
struct ProgressServices {
    static inline std::function<bool()> isSubscriptionActive = [] { return false; };
    static inline std::function<bool(const std::string& item)> isShopItemBought = [](const auto&) { return false; };
    static inline std::function<DateTime()> dateTimeNowWithOffSet = Clock::Now;
};
