/*
 * Shows one store item and refreshes its price on request. The item is looked up anew through the
 * button's currentShopItemID, so what is shown and what the button buys can't drift apart. The
 * contents of a pack are filled in once, at Start.
 */
#include "GUIStoreItemInfo.h"

#include "EffectManager.h"
#include "KxStoreManager.h"
#include "LocalisationManager.h"
#include "PackStoreItem.h"
#include "Retina.h"
#include "ShopManager.h"

COMPONENT(GUIStoreItemInfo);

void GUIStoreItemInfo::Describe(Fields& fields) {
    FIELDS(button, priceTitle, priceKey, animation, contentLabel, freeTierLabel, freeTier, effectRoot, effectType);
}

StoreItem* GUIStoreItemInfo::Item() const {
    return ShopManager::Instance()->GetStoreItemByID(button->currentShopItemID);
}

// The bonus of a pack is for those who pay money.
void GUIStoreItemInfo::Start() {
    const auto* const pack = dynamic_cast<PackStoreItem*>(Item());
    // Once contentLabel is set, freeTierLabel and freeTier are used without a check, so the three
    // have to be assigned together.
    if (pack && contentLabel) {
        contentLabel->text = std::to_string(pack->StoreItemContentCount());
        freeTierLabel->text = fmt::format("+{} {}", pack->StoreItemBonusContentCount(),
                                          LocalisationManager::LocalizedStringOrSource("ui.screen.shop.free"));
        freeTier->SetActive(KxStoreManager::store != nullptr);
        if (SceneObject* const stars =
                EffectManager::Instance()->PlayEffectWith(EffectType::ShopPopupStars, effectRoot, false)) {
            stars->GetTransform().SetLocalScale(Vector3(Retina::Multiplier()));
        }
    }
}

void GUIStoreItemInfo::CheckPrice() {
    StoreItem* const item = Item();
    const std::string price = item ? item->LocalizePrice() : "";
    priceTitle->text =
        priceKey.empty() ? price : fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource(priceKey), price);
    // The bare price decides, not the label's text: with a priceKey the text holds at least a
    // space, even when the item is missing or has no price yet.
    priceTitle->Owner().SetActive(!price.empty());
    animation->SetActive(price.empty());
}

void GUIStoreItemInfo::Celebrate() {
    constexpr float EFFECT_DURATION = 0.5f;
    if (effectRoot) {
        EffectManager::Instance()->PlayEffectWith(effectType, effectRoot, EFFECT_DURATION, true);
    }
}
