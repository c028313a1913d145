/*
 * Slides a list of weapons in and out with two tweens and fills it with slots. Start sets both
 * tweens to their beginning and hides the bar; after that SetOpen shows and hides it together with
 * the back buttons. The list can be filled again at any time, since slots once cloned are reused.
 */
#include "WeaponsBar.h"

#include "DebugManager.h"
#include "IBattle.h"
#include "ScreenDimensions.h"

COMPONENT(WeaponsBar);

void WeaponsBar::Describe(Fields& fields) {
    FIELDS(weaponSlotTemplate, slotHeight, slotInterval, weaponScrollView, weaponsBarTweenHorizontal,
           weaponsBarFadeTweenHorizontal, weaponsBarBackButtons);
}

void WeaponsBar::OnEnable() {
    for (const Ref<SpriteUIItem>& button : weaponsBarBackButtons) {
        Listen(button->OnClick, &WeaponsBar::BackButton_OnClick);
    }
}

void WeaponsBar::Start() {
    weaponsBarTweenHorizontal->SetBeginStateImmediately();
    weaponsBarFadeTweenHorizontal->SetBeginStateImmediately();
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
    // Closing leaves the objects active until the tween is over, or the bar would vanish without
    // sliding out.
    if (isOpen) {
        weaponsBarTweenHorizontal->Owner().SetActive(true);
        SetBackButtonsActive(true);
    }
    // Reads isOpen when the tween ends, not now, so a bar reopened while closing stays visible.
    weaponsBarTweenHorizontal->SetOnFinishedDelegate([this] {
        SetBackButtonsActive(isOpen);
        weaponsBarTweenHorizontal->Owner().SetActive(isOpen);
    });
    weaponsBarTweenHorizontal->Play(isOpen);
    weaponsBarFadeTweenHorizontal->Play(isOpen);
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
        // The parameter is a copy, so the caller's list keeps its weapons.
        weapons.clear();
        for (const WeaponType type : debug->debugWeaponTypes) {
            weapons.push_back(std::make_shared<WeaponBarInfo>(type));
        }
    }
    const float step = slotHeight + slotInterval;
    while (slots.size() < weapons.size()) {
        slots.emplace_back(Clone(weaponSlotTemplate, weaponScrollView->contentContainer));
        slots.back()->GetTransform().SetLocalPosition({0, -step * static_cast<float>(slots.size() - 1), 0});
    }
    for (size_t i = 0; i < slots.size(); ++i) {
        slots[i]->Owner().SetActive(i < weapons.size());
        if (i < weapons.size()) {
            slots[i]->Init(*weapons[i], weapons[i]->level - 1);
        }
    }
    constexpr float LEAST_LENGTH = 4;  // gives way a little, though there is nothing to scroll
    // By the default sizes six weapons need 6 * 210 + 30 = 1290; a height of 1080 leaves 210 to
    // scroll. Three need 660, which fits, so the least length applies.
    const float length = step * static_cast<float>(weapons.size()) + slotInterval;
    weaponScrollView->contentLength = std::max(length - static_cast<float>(ScreenDimensions::Height()), LEAST_LENGTH);
}
