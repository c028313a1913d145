/*
 * Adds the membership's length and trial flag to the described fields.
 */
#include "SubscriptionStoreItem.h"

COMPONENT(SubscriptionStoreItem);

void SubscriptionStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(subscriptionType, isTrial);
}
