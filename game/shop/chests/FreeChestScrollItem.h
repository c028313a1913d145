#pragma once

#include "ChestInfo.h"
#include "ChestShopScrollItem.h"

// A chest that costs nothing but some waiting. A second one comes for a video.
class FreeChestScrollItem : public ChestShopScrollItem {
public:
    void Describe(Fields& fields);

    ChestInfo currentChest;
    Ref<SceneObject> getNowLayouter;  // while there is none
    Ref<SpriteTextMesh> getNowTextMesh;
    Ref<SpriteUIItem> getNowButton;

protected:
    void OnEnable() override;
    void Start() override;
    void LateUpdate() override;
    void GetButton_OnClick() override;

private:
    void GetNowButton_OnClick();
    void Refresh();
    static void ReloadTimer();
};
