#pragma once

#include "GarageBoxInfo.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// A place for a box, and the way to the one that stands there.
class GarageBox : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> boxButton;
    std::map<GarageBoxState, Ref<SceneObject>> roots;  // what only a box in that state shows
    Ref<Sprite> boxSprite;
    Ref<SpriteTextMesh> cardsCountLabel;
    Ref<SpriteTextMesh> lockedTimeLabel;
    Ref<SpriteTextMesh> timerLabel;

    void Init(int number);

protected:
    void OnEnable() override;

private:
    void BoxButton_OnClick();
    void GarageBoxManager_OnBoxAdded() { Refresh(); }
    void Timer_OnTimerChanged(int) { Refresh(); }
    void Refresh();

    int boxNumber = 0;
};
