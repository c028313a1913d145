/*
 * Turns the down and up events of an item into a state, and on a change of it swaps the sprite and
 * shifts contentRoot. While released, Update also alternates the normal sprite with
 * blinkSpriteName if one is given. OnDisable releases the button, so that OnEnable measures
 * initialY on an unshifted contentRoot; otherwise the offset would add up.
 */
#include "GUIButtonStateSwitcher.h"

#include "Retina.h"
#include "Time.h"

COMPONENT(GUIButtonStateSwitcher);

void GUIButtonStateSwitcher::Describe(Fields& fields) {
    FIELDS(uiitem, buttonSprite, normalSpriteName, pressedSpriteName, blinkSpriteName, blinkSpeed, contentRoot,
           pressedOffset);
}

void GUIButtonStateSwitcher::OnEnable() {
    SpriteUIItem* const item = uiitem ? uiitem.Get() : Get<SpriteUIItem>();
    if (!item) {
        Log::Error("{}: there is no item whose presses it could show", Owner().name);
        return;
    }
    Listen(item->OnDown, &GUIButtonStateSwitcher::Press);
    Listen(item->OnUp, &GUIButtonStateSwitcher::Release);
    initialY = contentRoot ? contentRoot->LocalPosition().y : 0.0f;
    ShowSprite(normalSpriteName);
}

void GUIButtonStateSwitcher::OnDisable() { Release(); }

void GUIButtonStateSwitcher::SetNormalSpriteName(const std::string& name) {
    normalSpriteName = name;
    if (currentState == ButtonState::Released) {
        ShowSprite(name);
    }
}

void GUIButtonStateSwitcher::SetPressedSpriteName(const std::string& name) {
    pressedSpriteName = name;
    if (currentState == ButtonState::Pressed) {
        ShowSprite(name);
    }
}

void GUIButtonStateSwitcher::SwitchTo(ButtonState state) {
    if (currentState == state) {
        return;
    }
    currentState = state;
    const bool isPressed = state == ButtonState::Pressed;
    ShowSprite(isPressed ? pressedSpriteName : normalSpriteName);
    if (contentRoot) {
        // x and z stay as they are now, but y is counted from initialY: at 10, with an offset of
        // -2 and a multiplier of 2, it is 6, and 10 again on release.
        const Vector3 position = contentRoot->LocalPosition();
        const float offset = isPressed ? pressedOffset * Retina::Multiplier() : 0.0f;
        contentRoot->SetLocalPosition({position.x, initialY + offset, position.z});
    }
}

void GUIButtonStateSwitcher::Update() {
    // The cap lets the time wait at blinkSpeed while the button is pressed, so the blink changes
    // in the first update after the release.
    currentBlinkTime = std::min(currentBlinkTime + Time::Delta(), blinkSpeed);
    if (currentBlinkTime >= blinkSpeed && currentState == ButtonState::Released && !blinkSpriteName.empty()) {
        currentBlinkTime = 0;
        isBlinking = !isBlinking;
        ShowSprite(isBlinking ? blinkSpriteName : normalSpriteName);
    }
}

void GUIButtonStateSwitcher::ShowSprite(const std::string& name) {
    Sprite* const sprite = buttonSprite ? buttonSprite.Get() : Get<Sprite>();
    // An empty name leaves the picture as it is, so a button without a pressed sprite only moves
    // its content.
    if (sprite && !name.empty()) {
        sprite->SetSprite(name);
    }
}
