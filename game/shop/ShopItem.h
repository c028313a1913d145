#pragma once

#include "SceneObject.h"

// Something for sale: for coins, unless it is one of the store's items.
class ShopItem : public Component {
public:
    using BuyCallback = std::function<void(bool isBought)>;

    void Describe(Fields& fields);

    bool canBuyForCoins = false;
    int32_t priceCoins = 512;

    // The name of its object.
    const std::string& ShopItemID() const { return Owner().name; }
    // Its name at the store, and the key under which it is kept whether it was bought.
    std::string BundleShopItemID() const;
    virtual bool Bought() const;
    virtual void SetBought(bool value);

    virtual bool CanBuyForCoins() const { return canBuyForCoins; }
    bool IsEnoughCoins() const;
    std::string PriceCoinsString() const { return std::to_string(priceCoins); }
    void BuyForCoins(const BuyCallback& callback = {});

protected:
    // Another one would be of no use to the player.
    virtual bool IsSoldOut() const { return false; }
    virtual std::string GetContentTypeForAnalytics() const { return {}; }
    virtual std::string GetPurchaseTypeForAnalytics() const { return {}; }
};
