#pragma once

#include "GUITank.h"
#include "Sprite.h"
#include "SpriteUIItem.h"

// A tank in the list of the garage screen.
class GarageTankSlot : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<GarageTankSlot*> OnGarageSlotClick;  // it was chosen

    Ref<SpriteUIItem> slotButton;
    Ref<Sprite> backSprite;
    Ref<Sprite> tankSprite;
    Ref<SceneObject> lockSprite;
    Color lockColor;

    void Init(const GUITank& tank);
    void ChooseSlot(bool isChoose);
    const GUITank& CachedTankInfo() const { return *cachedTankInfo; }

protected:
    void OnEnable() override;

private:
    void SlotButton_OnClick() { ChooseSlot(true); }

    const GUITank* cachedTankInfo = nullptr;  // of the catalogue
};
