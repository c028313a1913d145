#pragma once

#include "CardsBar.h"
#include "CardsManager.h"
#include "SpriteUIItem.h"

// A card on offer in the chest shop.
class CardShopScrollItem : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> getButton;
    Ref<SpriteTextMesh> cardHeaderLabel;
    Ref<Sprite> cardSprite;  // frame, by the rarity of a weapon
    std::vector<std::string> cardSprites;
    std::string tankCardSprite;
    Ref<Sprite> cardTankSprite, cardWeaponSprite;  // one of them is shown
    Ref<SpriteTextMesh> cardNumberTopLabel;
    Ref<CardsBar> cardsBar;
    // What stands on the button, by the way in which the card is paid.
    Ref<SceneObject> videoGO, claimedGO, coinsGO, gemsGO;
    Ref<SpriteTextMesh> coinsLabel, gemsLabel;

    void Init(const UpgradeCardInfo& info);

protected:
    void OnEnable() override;

private:
    void GetButton_OnClick();
    void CardsManager_OnCardsStatesChanged();
    void InitItemValues();
    void ChangeState();

    UpgradeCardInfo currentInfo;
};
