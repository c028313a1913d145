#pragma once

#include "EffectType.h"
#include "GUIShopBuyButton.h"
#include "SpriteTextMesh.h"
#include "StoreItem.h"

// One item as a popup offers it: what is in it, its price, and the button that buys it.
class GUIStoreItemInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<GUIShopBuyButton> button;
    Ref<SpriteTextMesh> priceTitle;
    std::string priceKey;              // a text in front of the price
    Ref<SceneObject> animation;        // while the store hasn't told the price
    Ref<SpriteTextMesh> contentLabel;  // for packs
    Ref<SpriteTextMesh> freeTierLabel;
    Ref<SceneObject> freeTier;  // there when the store adds a bonus
    Ref<Transform> effectRoot;
    EffectType effectType = EffectType::None;

    // None when the shop hasn't got it.
    StoreItem* Item() const;
    void CheckPrice();
    void Celebrate();

protected:
    void Start() override;
};
