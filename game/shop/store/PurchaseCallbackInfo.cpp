/*
 * Names the fields of a purchase for code that goes through Describe.
 */
#include "PurchaseCallbackInfo.h"

void PurchaseCallbackInfo::Describe(Fields& fields) {
    FIELDS(productID, rewardID, transactionID, transactionState, validationState, dataAndroid);
}
