/*
 * Adds the gems of a pack, as counted by PackStoreItem, to the player's progress.
 */
#include "GemStoreItem.h"

#include "ProgressManager.h"

COMPONENT(GemStoreItem);

void GemStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(gemsReward, gemsBonusReward);
}

void GemStoreItem::AddGoods(int32_t count) { ProgressManager::Instance()->AddGems(count); }
