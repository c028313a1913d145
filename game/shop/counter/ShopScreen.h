#pragma once

#include "GUIScreen.h"
#include "SpriteUIItem.h"
#include "TweenPosition.h"

// All packs of the shop side by side.
class ShopScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> starterPack;   // while it is on offer
    Ref<TweenPosition> packsTween;  // makes room for it
    Ref<SpriteUIItem> backButton;

protected:
    void OnEnable() override;
    void Update() override;

private:
    void BackButton_OnClick();
};
