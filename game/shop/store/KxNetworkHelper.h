#pragma once

#include "SingletonComponent.h"

// What the store needs to know again to confirm that a membership was paid.
struct SubscriptionVerificationRequestValues {
    void Describe(Fields& fields);

    std::string appsFlyerId;
    std::string idfa;
    std::string priceValue;
    std::string currency;
    std::string countryCode;
    std::string osVersion;
    std::string appVersion;
    std::string appId;
    std::string productId;
    std::string receiptData;
    std::string transactionId;
    bool onStart = false;
};

// Posts it to the makers' server, which asks the store.
class KxNetworkHelper : public SingletonComponent<KxNetworkHelper> {
public:
    using Callback = std::function<void(bool isSuccessful)>;

    void Describe(Fields& fields);

    std::string serverUriForPurchaseMessage;  // nothing is sent while it is empty

    void SendSubscriptionPurchaseEvent(SubscriptionVerificationRequestValues values, Callback callback = {});

private:
    Routine Post(std::string body, Callback callback) const;
};
