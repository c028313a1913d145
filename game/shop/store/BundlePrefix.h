#pragma once

#include <string>

// What the game's goods are called in the stores of the phones. The names are part of stored keys: they never change.
struct BundlePrefix {
    static constexpr const char* APPLICATION = "com.artillery.tanks";

    static std::string PrefixInAppPurchaseID() { return std::string(APPLICATION) + ".iap."; }
};
