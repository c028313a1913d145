#pragma once

#include "SpriteUIScrollView.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "WeaponSlot.h"

// The list of weapons that slides in over the battle.
class WeaponsBar : public Component {
public:
    void Describe(Fields& fields);

    Ref<WeaponSlot> weaponSlotTemplate;
    float slotHeight = 180;   // reference pixels
    float slotInterval = 30;  // between two of them, and at the ends
    Ref<SpriteUIScrollView> weaponScrollView;
    Ref<TweenPosition> weaponsBarTweenHorizontal;
    Ref<TweenColor> weaponsBarFadeTweenHorizontal;
    std::vector<Ref<SpriteUIItem>> weaponsBarBackButtons;  // close it; there only while it is open

    bool IsOpen() const { return isOpen; }
    void SetOpen(bool value);
    void InitializeWeaponSlots(WeaponBar weapons);
    const std::vector<Ref<WeaponSlot>>& Slots() const { return slots; }

protected:
    void OnEnable() override;
    void Start() override;

private:
    void BackButton_OnClick();
    void SetBackButtonsActive(bool isActive);

    bool isOpen = false;
    std::vector<Ref<WeaponSlot>> slots;  // those that aren't needed wait here
};
