#pragma once

#include "GUIStoreItemInfo.h"

// Shows what is in the starter pack.
class ShopPack : public Component {
public:
    void Describe(Fields& fields);

    Ref<GUIStoreItemInfo> item;
    Ref<SpriteTextMesh> coinsCountLabel;
    Ref<SpriteTextMesh> diamondsCountLabel;
    Ref<SpriteTextMesh> boxesCountLabel;
    // The chests are for those who pay money.
    std::vector<Ref<SceneObject>> withChests, withoutChests;

protected:
    void Start() override;
};
