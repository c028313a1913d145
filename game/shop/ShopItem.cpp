/*
 * Sells an item for the player's coins and keeps in CustomPrefs whether it was bought.
 */
#include "ShopItem.h"

#include "BundlePrefix.h"
#include "ProgressManager.h"

COMPONENT(ShopItem);

void ShopItem::Describe(Fields& fields) { FIELDS(canBuyForCoins, priceCoins); }

// Built from the object's name, so renaming the object changes the key, and a purchase kept under
// the old one is no longer found.
std::string ShopItem::BundleShopItemID() const { return BundlePrefix::PrefixInAppPurchaseID() + ShopItemID(); }

bool ShopItem::Bought() const { return CustomPrefs::GetBool(BundleShopItemID()); }
void ShopItem::SetBought(bool value) { CustomPrefs::SetBool(BundleShopItemID(), value); }

// The exact price is enough: 512 coins buy an item for 512.
bool ShopItem::IsEnoughCoins() const { return ProgressManager::Instance()->Coins() >= priceCoins; }

void ShopItem::BuyForCoins(const BuyCallback& callback) {
    const bool isBought = CanBuyForCoins() && IsEnoughCoins() && !IsSoldOut();
    if (isBought) {
        const CustomPrefs::Together together;
        ProgressManager::Instance()->AddCoins(-priceCoins, GetContentTypeForAnalytics(), GetPurchaseTypeForAnalytics());
        SetBought(true);
    }
    // A refusal takes no coins and marks nothing, but the callback still hears of it, with false.
    if (callback) {
        callback(isBought);
    }
}
