#pragma once

#include "EmojiAnimationType.h"
#include "GUIControl.h"
#include "SpriteUIItem.h"

// The faces that a player of an online match can make, behind a button.
class EmojiPanel : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<EmojiAnimationType, const std::string&>
        OnEmojiButtonPressed;  // of the tank with that driver id

    Ref<SpriteUIItem> emojiButton;
    Ref<GUIControl> emojiShowControl;
    Ref<SpriteUIItem> evilEmojiButton, lolEmojiButton, smileEmojiButton, gloatEmojiButton;

    void Hide() { SetOpen(false); }

protected:
    void OnEnable() override;
    void Start() override { emojiShowControl->HideImmediately(); }

private:
    void EmojiButton_OnClick() { SetOpen(!isOpen); }
    void EvilEmojiButton_OnClick() { Send(EmojiAnimationType::Evil); }
    void LolEmojiButton_OnClick() { Send(EmojiAnimationType::Lol); }
    void SmileEmojiButton_OnClick() { Send(EmojiAnimationType::Smile); }
    void GloatEmojiButton_OnClick() { Send(EmojiAnimationType::Gloat); }
    void SetOpen(bool value);
    void Send(EmojiAnimationType type);

    bool isOpen = false;
};
