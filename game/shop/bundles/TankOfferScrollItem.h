#pragma once

#include "ChestShopOffer.h"
#include "GUIStoreItemInfo.h"
#include "Sprite.h"

// Sells the bundle for the tank that is on offer, in the chest shop.
class TankOfferScrollItem : public ChestShopOffer {
public:
    void Describe(Fields& fields);

    Ref<GUIStoreItemInfo> item;
    Ref<SpriteTextMesh> headerTextMesh;  // the tank's name
    Ref<SpriteTextMesh> timerTextMesh;
    Ref<SpriteTextMesh> coinsCountLabel;
    Ref<SpriteTextMesh> cardsCountLabel;  // of the tank and its weapons together
    Ref<Sprite> tankIconSprite;

    bool IsAvailable() const override;

protected:
    void OnEnable() override;
    void Start() override;
    void Update() override;

private:
    void ShopCounter_OnSold(const StoreItem& item, bool isGivenAway);
};
