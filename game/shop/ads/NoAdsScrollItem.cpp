#include "NoAdsScrollItem.h"

#include "KxStoreManager.h"
#include "ProgressManager.h"

COMPONENT(NoAdsScrollItem);

// Without a store it couldn't be sold.
bool NoAdsScrollItem::IsAvailable() const {
    return KxStoreManager::store && !ProgressManager::Instance()->NoAdsBought();
}
