#pragma once

#include "Fields.h"

enum class KxTransactionState { Failed = 0, Purchased = 1, RePurchased = 2, Restored = 3 };
enum class KxPurchaseValidationState { Undefined = 0, Valid = 1, Invalid = 2, EmptyInApp = 3 };

// With which the makers can prove a purchase to the phone's store.
struct KxPurchaseDataAndroid {
    void Describe(Fields& fields) { FIELDS(signature, purchaseDataJson); }

    std::string signature;
    std::string purchaseDataJson;
};

// What the store says about a purchase that was paid.
struct PurchaseCallbackInfo {
    void Describe(Fields& fields);

    std::string productID;
    std::string rewardID;
    std::string transactionID;
    KxTransactionState transactionState = KxTransactionState::Failed;
    KxPurchaseValidationState validationState = KxPurchaseValidationState::Undefined;
    KxPurchaseDataAndroid dataAndroid = {};
};
