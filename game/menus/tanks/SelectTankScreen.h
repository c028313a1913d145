#pragma once

#include "GUIScreen.h"
#include "SpriteUIScrollView.h"
#include "TankScrollItem.h"

// All tanks of the catalogue side by side, to look at.
class SelectTankScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<TankScrollItem> scrollItemTemplate;
    Ref<Transform> scrollContentRoot;
    Ref<SpriteUIScrollView> selectTankScrollView;
    Ref<SpriteTextMesh> tankNameLabel;
    Ref<SpriteUIItem> backButton;
    float scrollItemSize = 120;  // reference pixels from one tank to the next

    int CurrentIndex() const { return currentIndex; }

protected:
    void OnEnable() override;
    void Start() override;

private:
    void OnContentPositionChange();
    void SetCurrentIndex(int index);
    void BackButton_OnClick();

    std::vector<TankScrollItem*> scrollContentItems;
    int currentIndex = -1;
};
