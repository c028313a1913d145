/*
 * Opens and closes the weapon panel and fills it with slots. SetOpen plays the slide, the fade and
 * the move of the clock together, while InitializeWeaponSlots reuses the slots from earlier calls.
 * Where a slot stands, how many there may be and how the panel adapts are virtual, so that a
 * subclass can lay them out differently.
 */
#include "WeaponsBar.h"

#include "DebugManager.h"
#include "GUIOrientationManager.h"
#include "IBattle.h"
#include "ScreenDimensions.h"

COMPONENT(WeaponsBar);

void WeaponsBar::Describe(Fields& fields) {
    FIELDS(weaponSlotTemplate, slotHeight, slotInterval, slotContainer, weaponScrollView, weaponsBarTweenHorizontal,
           weaponsBarFadeTweenHorizontal, timerTweenPositionHorizontal, weaponsBarBackButtons);
}

void WeaponsBar::OnEnable() {
    for (const Ref<SpriteUIItem>& button : weaponsBarBackButtons) {
        Listen(button->OnClick, &WeaponsBar::BackButton_OnClick);
    }
}

void WeaponsBar::Start() {
    weaponsBarTweenHorizontal->SetBeginStateImmediately();
    weaponsBarFadeTweenHorizontal->SetBeginStateImmediately();
    // Matches isOpen, which starts as false; SetOpen ignores a value that is already set.
    weaponsBarTweenHorizontal->Owner().SetActive(false);
    SetBackButtonsActive(false);
}

void WeaponsBar::SetBackButtonsActive(bool isActive) {
    for (const Ref<SpriteUIItem>& button : weaponsBarBackButtons) {
        button->Owner().SetActive(isActive);
    }
}

void WeaponsBar::SetOpen(bool value) {
    if (value == isOpen) {
        return;
    }
    isOpen = value;
    if (isOpen) {
        // Has to be active before the slide in; on closing, the callback below deactivates it only
        // after the slide out.
        weaponsBarTweenHorizontal->Owner().SetActive(true);
        SetBackButtonsActive(true);
    }
    weaponsBarTweenHorizontal->SetOnFinishedDelegate([this] {
        // Reads isOpen when the slide ends, not when it began, so the last request decides.
        SetBackButtonsActive(isOpen);
        weaponsBarTweenHorizontal->Owner().SetActive(isOpen);
    });
    weaponsBarTweenHorizontal->Play(isOpen);
    weaponsBarFadeTweenHorizontal->Play(isOpen);
    if (timerTweenPositionHorizontal) {
        const bool isWide = GUIOrientationManager::CurrentRotationType() == GUILayouterRotationType::Landscape;
        // Outside of landscape the clock is always played towards its closed position.
        timerTweenPositionHorizontal->Play(isOpen && isWide);
    }
}

// The tutorial closes it itself, after the right choice.
void WeaponsBar::BackButton_OnClick() {
    const IBattle* const battle = IBattle::Current();
    if (!battle || battle->GetLevelType() != LevelType::LevelTutorial) {
        SetOpen(false);
    }
}

void WeaponsBar::InitializeWeaponSlots(WeaponBar weapons) {
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    if (debug && debug->isEnableDebugWeaponTypes) {
        // The list is a copy, so replacing and shortening it here leaves the caller's list as it
        // is.
        weapons.clear();
        for (const WeaponType type : debug->debugWeaponTypes) {
            weapons.push_back(std::make_shared<WeaponBarInfo>(type));
        }
    }
    weapons.resize(std::min(weapons.size(), MostWeapons()));
    // Slots are only ever added, and each is placed once, by its index. Surplus ones are
    // deactivated below and come back when more weapons arrive.
    while (slots.size() < weapons.size()) {
        slots.emplace_back(Clone(weaponSlotTemplate, slotContainer));
        slots.back()->GetTransform().SetLocalPosition(WithZ(PlaceOfSlot(slots.size() - 1)));
    }
    for (size_t i = 0; i < slots.size(); ++i) {
        slots[i]->Owner().SetActive(i < weapons.size());
        if (i < weapons.size()) {
            // A weapon of level 1 has no stars, one of level 3 has two.
            slots[i]->Init(*weapons[i], weapons[i]->level - 1);
        }
    }
    MakeRoomFor(weapons.size());
}

Vector2 WeaponsBar::PlaceOfSlot(size_t index) const {
    // With the default sizes a slot takes 210, so index 2 stands at -420.
    return {0, -(slotHeight + slotInterval) * static_cast<float>(index)};
}

void WeaponsBar::MakeRoomFor(size_t count) {
    constexpr float LEAST_LENGTH = 4;  // gives way a little, though there is nothing to scroll
    // Three default slots take 3 * 180 and four intervals of 30, which is 660.
    const float length = slotInterval - PlaceOfSlot(count).y;
    weaponScrollView->contentLength = std::max(length - static_cast<float>(ScreenDimensions::Height()), LEAST_LENGTH);
}
