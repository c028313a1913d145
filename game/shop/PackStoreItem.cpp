#include "PackStoreItem.h"

#include "AnalyticsManager.h"
#include "AudioManager.h"
#include "ProgressManager.h"

static const std::map<std::string, const char*> SOUNDS = {
    {"s", "shopBuyFewCoins"}, {"m", "shopBuyMediumCoins"}, {"l", "shopBuyManyCoins"}, {"xl", "shopBuyManyCoins"}};

void PackStoreItem::SetBought(bool value) {
    if (value) {
        AddGoods();
        const std::string size = ShopItemID().substr(ShopItemID().find('.') + 1);
        const auto sound = SOUNDS.find(size);
        if (sound != SOUNDS.end()) {
            AudioManager::Instance()->PlayAudioWithKey(sound->second);
        }
        AnalyticsManager::SendEvent(PurchaseEventName(),
                                    {{"size", sound == SOUNDS.end() ? "" : size},
                                     {"minutes_in_game", ProgressManager::Instance()->TotalGameMinutes()},
                                     {"validation_state", ValidationName()}});
    }
    StoreItem::SetBought(value);
}
