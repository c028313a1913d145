/*
 * Holds what the chest cells have in common: header, chest, count and the glow behind the chest.
 * Subclasses call PlaceChest once they know their chest, and then set the count and the glow on
 * each refresh.
 */
#include "ChestShopScrollItem.h"

#include "LocalisationManager.h"
#include "PoolManager.h"

void ChestShopScrollItem::Describe(Fields& fields) {
    FIELDS(getButton, headerTextMesh, chestCell, openLayouter, openTextMesh);
}

// GetButton_OnClick is virtual, so the press reaches the subclass. An override of OnEnable must
// call this one, or the button stays dead.
void ChestShopScrollItem::OnEnable() { Listen(getButton->OnClick, &ChestShopScrollItem::GetButton_OnClick); }

void ChestShopScrollItem::PlaceChest(const std::string& name, ChestsType type) {
    headerTextMesh->text = name;
    chestAnimation = ChestAnimation::Create(type, chestCell);
}

void ChestShopScrollItem::SwitchChestBackgroundEffect(bool isOn) {
    if (!isOn) {
        ObjectPoolHelper::ReturnToPool(std::exchange(activeChestIdleEffect, nullptr));
    } else if (!activeChestIdleEffect) {
        // Reached only without a running effect, so repeated refreshes don't stack a second one.
        activeChestIdleEffect =
            EffectManager::Instance()->PlayEffectWith(EffectType::ChestRegularIdle, chestCell, false);
    }
}

void ChestShopScrollItem::ShowCount(int count) {
    // Only 1 takes the singular text; 0 takes the plural like 2 and more.
    openTextMesh->text =
        fmt::format("x{} {}", count,
                    LocalisationManager::LocalizedStringOrSource(count == 1 ? "ui.screen.chestshop.item.chest.one"
                                                                            : "ui.screen.chestshop.item.chests.many"));
}
