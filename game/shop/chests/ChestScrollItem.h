#pragma once

#include "ChestInfo.h"
#include "ChestShopScrollItem.h"
#include "Sprite.h"

// Sells chests of one kind for gems, and opens those that the player has.
class ChestScrollItem : public ChestShopScrollItem {
public:
    void Describe(Fields& fields);

    std::map<ChestsType, std::string> cellSprites;
    Ref<Sprite> cellSprite;
    Ref<SceneObject> buyForGemsLayouter;
    // A pack stands at "one", and a single chest at "many".
    Ref<SpriteUIItem> buyOneByGemsButton, buyManyByGemsButton;
    Ref<SpriteTextMesh> buyOneByGemsBtnTextMesh, buyManyByGemsBtnTextMesh;  // prices
    std::vector<Ref<SpriteTextMesh>> buyByGemsTextMesh;                     // how many, of both
    // While nobody could use its cards.
    std::vector<Ref<SceneObject>> activateObjectWhenDisable, deactivateObjectWhenDisable;

    void Init(const ChestInfo& chest);
    void RefreshCountOfAvailableChests();

protected:
    void OnEnable() override;
    void GetButton_OnClick() override;

private:
    void BuyManyByGemsButton_OnClick();
    void BuyOneByGemsButton_OnClick();
    void BuyChest(int price, int count, const Transform& place);
    bool IsOfNoUse() const;

    ChestInfo currentChest;
};
