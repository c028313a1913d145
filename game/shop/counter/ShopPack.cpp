/*
 * Fills in the coins, gems and chests of a starter pack once, at Start, and shows one of two
 * groups of objects, depending on whether there is a store.
 */
#include "ShopPack.h"

#include "KxStoreManager.h"
#include "LocalisationManager.h"
#include "SceneObjectExtension.h"
#include "StarterPackStoreItem.h"

COMPONENT(ShopPack);

void ShopPack::Describe(Fields& fields) {
    FIELDS(item, coinsCountLabel, diamondsCountLabel, boxesCountLabel, withChests, withoutChests);
}

void ShopPack::Start() {
    // The cast gives null for a missing item as well as for one of another kind, and the labels
    // then keep their text.
    if (const auto* const pack = dynamic_cast<StarterPackStoreItem*>(item->Item())) {
        coinsCountLabel->text = std::to_string(pack->coinsReward);
        diamondsCountLabel->text = std::to_string(pack->gemsReward);
        boxesCountLabel->text =
            fmt::format("{} {}", pack->numberOfChests,
                        LocalisationManager::LocalizedStringOrSource("ui.screen.shop.starterpack.chests.description1"));
    }
    const bool hasChests = KxStoreManager::store != nullptr;
    SetAllActive(withChests, hasChests);
    SetAllActive(withoutChests, !hasChests);
}
