#pragma once

#include "AssetSingleton.h"
#include "BundlePrefix.h"

// What the stores of the phones know the game by.
class KxStoreSettings : public AssetSingleton<KxStoreSettings> {
public:
    void Describe(Fields& fields) { FIELDS(subscriptionShopItemsIds, iTunesAppId, googlePlayAppPublicKey); }

    std::vector<std::string> subscriptionShopItemsIds{"diamondweekly", "diamondmonthly", "diamondyearly"};
    std::string iTunesAppId;
    std::string googlePlayAppPublicKey;

    // As the stores name them.
    std::vector<std::string> SubscriptionStoreItemsIDs() const {
        std::vector<std::string> productIDs;
        for (const std::string& item : subscriptionShopItemsIds) {
            productIDs.push_back(BundlePrefix::PrefixInAppPurchaseID() + item);
        }
        return productIDs;
    }
};
