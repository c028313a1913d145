/*
 * Passes the shop's requests on to `store` and stands in for it while the pointer is null.
 * Requests that somebody waits on are then answered by raising the failure event inside the call
 * itself, queries return an empty or fixed result, and mere settings are logged and dropped.
 * Reports of membership purchases take a longer way: product data and device data are gathered
 * here, and KxNetworkHelper posts them once the advertising identifier has arrived.
 */
#include "KxStoreManager.h"

#include "CustomDebug.h"
#include "DeviceIdentifiers.h"
#include "DeviceInfo.h"
#include "Json.h"
#include "KxAppsflyerManager.h"
#include "KxNetworkHelper.h"
#include "TargetSettings.h"

void KxStoreManager::RequestProducts(const std::vector<std::string>& productIDs) {
    if (store) {
        store->RequestProducts(productIDs);
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.RequestProducts() - 跳过产品请求");
    // One answer for each product, so that whoever counts them gets as many as were asked for.
    // Listeners run before this call returns and must already be subscribed.
    for (const std::string& productID : productIDs) {
        OnReceiveProduct(productID, false);
    }
}

void KxStoreManager::SetConsumableProducts(const std::vector<std::string>& productIDs) {
    if (store) {
        store->SetConsumableProducts(productIDs);
    } else {
        CustomDebug::LogWarning("KxStoreManager.SetConsumableProducts() - 跳过设置消耗品");
    }
}

void KxStoreManager::SetSubscriptions(const std::vector<std::string>& productIDs) {
    if (store) {
        store->SetSubscriptions(productIDs);
    } else {
        CustomDebug::LogWarning("KxStoreManager.SetSubscriptions() - 跳过设置订阅");
    }
}

void KxStoreManager::SetPurchaseDeveloperPayload(const std::map<std::string, std::string>& payload) {
    if (store) {
        store->SetPurchaseDeveloperPayload(payload);
    } else {
        CustomDebug::LogWarning("KxStoreManager.SetPurchaseDeveloperPayload() - 跳过设置开发者载荷");
    }
}

void KxStoreManager::PurchaseProduct(const std::string& productID, const std::string& rewardID) {
    if (store) {
        store->PurchaseProduct(productID, rewardID);
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.PurchaseProduct() - 跳过购买产品: {}", productID);
    // The reward goes back along with the product, so the listener can tell which request failed.
    OnPurchaseFailed(productID, rewardID);
}

void KxStoreManager::RestorePurchases() {
    if (store) {
        store->RestorePurchases();
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.RestorePurchases() - 跳过恢复购买");
    // Whoever waits for the end of the restoring is released with a failure; silence would leave
    // it waiting.
    OnRestoreComplete(false);
}

void KxStoreManager::SendSubscriptionPurchaseEvent(const std::string& productId, const std::string& transactionId,
                                                   bool isOnStart) {
    // Without a store there is no price or currency to report, so nothing is sent and no event
    // tells the caller.
    if (!store) {
        CustomDebug::LogWarning("KxStoreManager.SendSubscriptionPurchaseEvent() - 跳过订阅购买事件: {}", productId);
        return;
    }
    const StoreProduct product = store->Product(productId);
    // appId is left empty here; KxNetworkHelper fills it in just before posting.
    SubscriptionVerificationRequestValues values;
    values.appsFlyerId = KxAppsflyerManager::KxAppsFlyerGetAppsFlyerUID();
    values.priceValue = product.realPrice;
    values.currency = product.priceCurrencyCode;
    values.countryCode = product.countryCode;
    values.osVersion = DeviceInfo::OperationSystemVersion();
    values.appVersion = TargetSettings::VersionName();
    values.productId = productId;
    values.transactionId = transactionId;
    values.onStart = isOnStart;
    // The identifier may come after this function has returned, so the lambda keeps its own copy
    // of the values. It is mutable because it completes that copy and then moves it away.
    DeviceIdentifiers::requestAdvertisingId([values](const std::string& id, bool isTrackingAllowed) mutable {
        // A player who refused tracking is reported with an empty identifier, even if the system
        // supplied one.
        values.idfa = isTrackingAllowed ? id : "";
        KxNetworkHelper::Instance()->SendSubscriptionPurchaseEvent(std::move(values));
    });
}

// The price is a key of the texts: an invitation to take the goods right now.
StoreProduct KxStoreManager::Product(const std::string& productID) {
    // Not available, and yet with a price text: an empty localizedPrice can't be used to tell that
    // there is no store. The order of the values follows the fields of StoreProduct.
    return store ? store->Product(productID) : StoreProduct{false, "立即领取", "立即领取", "USD", "US"};
}

bool KxStoreManager::IsSubscriptionTrial(const std::string& productID) {
    return store && store->IsSubscriptionTrial(productID);
}

void KxStoreManager::LoadOwnedSubsAndroid() {
    if (store) {
        store->LoadOwnedSubs();
        return;
    }
    CustomDebug::LogWarning("KxStoreManager.LoadOwnedSubsAndroid() - 跳过加载订阅");
    OnHistoryLoaded(false);
}

// The shape of the JSON that CollectSubscriptionResultFromAndroid reads, with dates still as plain
// numbers.
struct KxSubscriptionResultAndroid {
    void Describe(Fields& fields) { FIELDS(productID, orderID, purchaseDate, expirationDate); }

    std::string productID, orderID;
    double purchaseDate = 0, expirationDate = 0;  // seconds since 1970, UTC
};

SubscriptionResult KxStoreManager::CollectSubscriptionResultFromAndroid(const std::string& json) {
    const auto result = Json::Deserialize<KxSubscriptionResultAndroid>(json);
    if (!result) {
        // An empty text is an ordinary case and gives the empty result quietly; only a text that
        // has content and can't be read is logged.
        if (!json.empty()) {
            Log::Error("KxStoreManager.CollectSubscriptionResultFromAndroid() - 解析订阅结果失败: {}", json);
        }
        return {};
    }
    // Counts from the start of 1970 in UTC: 86400 seconds give 2 January 1970, 0:00. A date
    // missing from the JSON stays 0 and becomes 1 January 1970, not DateTime's own default.
    const auto date = [](double seconds) {
        return DateTime(1970, 1, 1, 0, 0, 0, DateTime::Kind::Utc) + TimeSpan::FromSeconds(seconds);
    };
    // Filled by position: orderID becomes subscriptionID, so the order of the fields in
    // SubscriptionResult matters here.
    return {result->productID, result->orderID, date(result->purchaseDate), date(result->expirationDate)};
}

SubscriptionResult KxStoreManager::SubscriptionForID(const std::string& subscriptionID) {
    return store ? store->SubscriptionForID(subscriptionID) : SubscriptionResult();
}

SubscriptionResult KxStoreManager::SubscriptionForDate(const DateTime& date) {
    return store ? store->SubscriptionForDate(date) : SubscriptionResult();
}

SubscriptionResult KxStoreManager::LastSubscription() {
    return store ? store->LastSubscription() : SubscriptionResult();
}
