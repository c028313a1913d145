#pragma once

#include "ChestAnimation.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// A cell in the row of the chest shop, with a chest and a button that opens it.
class ChestShopScrollItem : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> getButton;
    Ref<SpriteTextMesh> headerTextMesh;
    Ref<Transform> chestCell;  // where the chest stands
    Ref<SceneObject> openLayouter;
    Ref<SpriteTextMesh> openTextMesh;  // how many there are

protected:
    void OnEnable() override;
    virtual void GetButton_OnClick() = 0;

    void PlaceChest(const std::string& name, ChestsType type);
    // Shines behind the chest while one can be opened.
    void SwitchChestBackgroundEffect(bool isOn);
    void ShowCount(int count);

    Ref<ChestAnimation> chestAnimation;

private:
    Ref<SceneObject> activeChestIdleEffect;
};
