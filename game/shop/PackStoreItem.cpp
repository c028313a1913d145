/*
 * Hands out a pack in two ways: GiveAway() adds the plain content, while SetBought(true) adds
 * content and bonus together and reports the sale. Both choose the sound by the size in the item's
 * name.
 */
#include "PackStoreItem.h"

#include "AnalyticsManager.h"
#include "AudioManager.h"
#include "ProgressManager.h"

using Keys = AnalyticsKeys::ParametersKeys;

static const std::map<std::string, const char*> SOUNDS = {
    {"s", "shopBuyFewCoins"}, {"m", "shopBuyMediumCoins"}, {"l", "shopBuyManyCoins"}, {"xl", "shopBuyManyCoins"}};

std::string PackStoreItem::Size() const {
    // Takes what follows the first dot: "coins.xl" gives "xl". Without a dot, npos + 1 wraps to 0
    // and the whole name is tried. A size that isn't in SOUNDS becomes empty and plays nothing.
    const std::string size = ShopItemID().substr(ShopItemID().find('.') + 1);
    return SOUNDS.contains(size) ? size : "";
}

void PackStoreItem::PlaySound() const {
    if (const auto sound = SOUNDS.find(Size()); sound != SOUNDS.end()) {
        AudioManager::Instance()->PlayAudioWithKey(sound->second);
    }
}

void PackStoreItem::GiveAway() {
    AddGoods(StoreItemContentCount());
    PlaySound();
}

// Each call with true adds the goods again, so it must come once per purchase; false only passes
// the flag on.
void PackStoreItem::SetBought(bool value) {
    if (value) {
        AddGoods(StoreItemContentCount() + StoreItemBonusContentCount());
        PlaySound();
        AnalyticsManager::SendEvent(PurchaseEventName(),
                                    {{Keys::SIZE, Size()},
                                     {Keys::MINUTES_GAME, ProgressManager::Instance()->TotalGameMinutes()},
                                     {Keys::VALIDATION_STATE, ValidationName()}});
    }
    StoreItem::SetBought(value);
}
