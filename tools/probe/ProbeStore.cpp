/*
 * Answers the shop's requests with success, calling KxStoreManager back before the request itself
 * returns.
 */
#include "ProbeStore.h"

#include "ShopManager.h"

void ProbeStore::Detach() {
    // Another store may have been attached since, and that one must stay.
    if (KxStoreManager::store == this) {
        KxStoreManager::store = nullptr;
    }
}

void ProbeStore::RequestProducts(const std::vector<std::string>& productIDs) {
    for (const std::string& productID : productIDs) {
        KxStoreManager::OnReceiveProduct(productID, true);
    }
}

void ProbeStore::PurchaseProduct(const std::string& productID, const std::string&) {
    KxStoreManager::OnPurchaseSuccessful(
        {productID, "", "", KxTransactionState::Purchased, KxPurchaseValidationState::Valid});
}

StoreProduct ProbeStore::Product(const std::string& productID) const {
    const StoreItem* const item = ShopManager::Instance()->GetStoreItemByBundleID(productID);
    // A price of 4.99 gives "$4.99" and "4.99"; an unknown product gets empty texts.
    const std::string price = item ? fmt::format("{:.2f}", item->PriceTier()) : "";
    return {item != nullptr, price.empty() ? "" : "$" + price, price, "USD", "US"};
}
