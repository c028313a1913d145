#pragma once

#include "Sprite.h"
#include "SpriteUIItem.h"

// Shows another picture while a button is pressed, and moves down what stands on it. The drawings of both states take
// the same room, so that one can replace the other at any size.
class GUIButtonStateSwitcher : public Component {
public:
    enum class ButtonState { Released, Pressed };

    void Describe(Fields& fields);

    Ref<SpriteUIItem> uiitem;  // that of its object without one
    Ref<Sprite> buttonSprite;  // that of its object without one
    std::string normalSpriteName;
    std::string pressedSpriteName;
    std::string blinkSpriteName;  // takes turns with the normal one
    float blinkSpeed = 0.5f;      // seconds
    Ref<Transform> contentRoot;   // what stands on the button
    float pressedOffset = 0;      // designers' pixels, doubled on a retina screen

    ButtonState CurrentState() const { return currentState; }
    void SetNormalSpriteName(const std::string& name);
    void SetPressedSpriteName(const std::string& name);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

private:
    void Press() { SwitchTo(ButtonState::Pressed); }
    void Release() { SwitchTo(ButtonState::Released); }
    void SwitchTo(ButtonState state);
    void ShowSprite(const std::string& name);

    ButtonState currentState = ButtonState::Released;
    float initialY = 0;
    float currentBlinkTime = 0;
    bool isBlinking = false;
};
