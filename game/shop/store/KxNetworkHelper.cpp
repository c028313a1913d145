/*
 * Sends the details of a membership purchase as JSON to the configured server and tells the caller
 * whether it was accepted. SendSubscriptionPurchaseEvent completes the values and starts Post, a
 * routine that waits for the answer over later frames.
 */
#include "KxNetworkHelper.h"

#include "CustomDebug.h"
#include "Json.h"
#include "KxStoreSettings.h"
#include "WebRequest.h"

COMPONENT(KxNetworkHelper);

// The server knows them in this order.
void SubscriptionVerificationRequestValues::Describe(Fields& fields) {
    FIELDS(appsFlyerId, idfa, priceValue, currency, countryCode, osVersion, appVersion, appId, productId, receiptData,
           transactionId, onStart);
}

void KxNetworkHelper::Describe(Fields& fields) { FIELDS(serverUriForPurchaseMessage); }

void KxNetworkHelper::SendSubscriptionPurchaseEvent(SubscriptionVerificationRequestValues values, Callback callback) {
    if (serverUriForPurchaseMessage.empty()) {
        return;
    }
    // Set here for every sender: whatever the caller put into appId is overwritten.
    values.appId = KxStoreSettings::Instance()->iTunesAppId;
    StartRoutine(Post(Json::Serialize(values), std::move(callback)));
}

// Body and callback are taken by value, because the routine lives on after its caller has
// returned; references could dangle by the time the answer comes.
Routine KxNetworkHelper::Post(std::string body, Callback callback) const {
    WebRequest request(serverUriForPurchaseMessage);
    request.headers = {{"Content-Type", "application/json"}, {"Accept", "text/json"}};
    request.body = std::move(body);
    const auto answer = request.Send();
    co_await Until([=] { return answer->isDone; });
    constexpr int OK = 200;
    // Only 200 counts: another success code, such as 204, is reported as a failure.
    const bool isSuccessful = answer->status == OK;
    if (isSuccessful) {
        CustomDebug::Log("=======Success!!!");
    } else {
        CustomDebug::Log("===Failed subscription validation event. Status Code: {} error: {}", answer->status,
                         answer->error);
        CustomDebug::Log("=======Failed!!!!");
    }
    if (callback) {
        callback(isSuccessful);
    }
}
