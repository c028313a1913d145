#pragma once

#include "GUIControl.h"
#include "MatchMessages.h"
#include "SpriteUIItem.h"

enum class EmojiAnimationType { None, Evil, Lol, Smile, Gloat };

// A player makes a face at the others.
struct EmojiMessage : ActMessage {
    EmojiMessage(std::string driverId, EmojiAnimationType type)
        : ActMessage(8), DriverID(std::move(driverId)), EmojiType(static_cast<int>(type)) {}

    std::string DriverID;
    int EmojiType;
};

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
