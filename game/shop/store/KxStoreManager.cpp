#include "KxStoreManager.h"

#include "CustomDebug.h"
#include "DeviceIdentifiers.h"
#include "DeviceInfo.h"
#include "KxAppsflyerManager.h"
#include "KxNetworkHelper.h"

void KxStoreManager::RequestProducts(const std::vector<std::string>& productIDs) {
    if (store) {
        store->RequestProducts(productIDs);
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.RequestProducts() - 跳过产品请求");
    for (const std::string& productID : productIDs) {
        OnReceiveProduct(productID, false);
    }
}

void KxStoreManager::PurchaseProduct(const std::string& productID, const std::string& rewardID) {
    if (store) {
        store->PurchaseProduct(productID, rewardID);
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.PurchaseProduct() - 跳过购买产品: {}", productID);
    OnPurchaseFailed(productID, rewardID);
}

void KxStoreManager::RestorePurchases() {
    if (store) {
        store->RestorePurchases();
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.RestorePurchases() - 跳过恢复购买");
    OnRestoreComplete(false);
}

void KxStoreManager::SendSubscriptionPurchaseEvent(const std::string& productId, const std::string& transactionId,
                                                   bool isOnStart) {
    if (!store) {
        CustomDebug::LogWarning("KxStoreManager.SendSubscriptionPurchaseEvent() - 跳过订阅购买事件: {}", productId);
        return;
    }
    const StoreProduct product = store->Product(productId);
    SubscriptionVerificationRequestValues values;
    values.appsFlyerId = KxAppsflyerManager::KxAppsFlyerGetAppsFlyerUID();
    values.priceValue = product.realPrice;
    values.currency = product.priceCurrencyCode;
    values.countryCode = product.countryCode;
    values.osVersion = DeviceInfo::OperationSystemVersion();
    values.productId = productId;
    values.transactionId = transactionId;
    values.onStart = isOnStart;
    DeviceIdentifiers::requestAdvertisingId([values](const std::string& id, bool isTrackingAllowed) mutable {
        values.idfa = isTrackingAllowed ? id : "";
        KxNetworkHelper::Instance()->SendSubscriptionPurchaseEvent(std::move(values));
    });
}

// The price is a key of the texts: an invitation to take the goods right now.
StoreProduct KxStoreManager::Product(const std::string& productID) {
    return store ? store->Product(productID) : StoreProduct{false, "立即领取", "立即领取", "USD", "US"};
}

bool KxStoreManager::IsSubscriptionTrial(const std::string& productID) {
    return store && store->IsSubscriptionTrial(productID);
}

SubscriptionResult KxStoreManager::SubscriptionForDate(const DateTime& date) {
    return store ? store->SubscriptionForDate(date) : SubscriptionResult();
}

SubscriptionResult KxStoreManager::LastSubscription() {
    return store ? store->LastSubscription() : SubscriptionResult();
}
