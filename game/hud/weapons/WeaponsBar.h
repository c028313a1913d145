#pragma once

#include "SpriteUIScrollView.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "WeaponSlot.h"

// The weapons to choose from, which slide in over the battle: here a column that scrolls.
class WeaponsBar : public Component {
public:
    void Describe(Fields& fields);

    Ref<WeaponSlot> weaponSlotTemplate;
    float slotHeight = 180;   // reference pixels
    float slotInterval = 30;  // between two of them, and at the ends
    Ref<Transform> slotContainer;
    Ref<SpriteUIScrollView> weaponScrollView;
    Ref<TweenPosition> weaponsBarTweenHorizontal;
    Ref<TweenColor> weaponsBarFadeTweenHorizontal;
    Ref<TweenPosition> timerTweenPositionHorizontal;       // brings the clock out of the way, where there is room
    std::vector<Ref<SpriteUIItem>> weaponsBarBackButtons;  // close it; there only while it is open

    bool IsOpen() const { return isOpen; }
    void SetOpen(bool value);
    void InitializeWeaponSlots(WeaponBar weapons);
    const std::vector<Ref<WeaponSlot>>& Slots() const { return slots; }

protected:
    void OnEnable() override;
    void Start() override;

    virtual size_t MostWeapons() const { return SIZE_MAX; }
    virtual Vector2 PlaceOfSlot(size_t index) const;
    virtual void MakeRoomFor(size_t count);

private:
    void BackButton_OnClick();
    void SetBackButtonsActive(bool isActive);

    bool isOpen = false;
    std::vector<Ref<WeaponSlot>> slots;  // those that aren't needed wait here
};
