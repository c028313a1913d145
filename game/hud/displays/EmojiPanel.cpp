#include "EmojiPanel.h"

#include "ActMessages.h"
#include "IBattle.h"
#include "Tank.h"
#include "WebsocketsManager.h"

COMPONENT(EmojiPanel);

void EmojiPanel::Describe(Fields& fields) {
    FIELDS(emojiButton, emojiShowControl, evilEmojiButton, lolEmojiButton, smileEmojiButton, gloatEmojiButton);
}

void EmojiPanel::OnEnable() {
    Listen(emojiButton->OnClick, &EmojiPanel::EmojiButton_OnClick);
    Listen(evilEmojiButton->OnClick, &EmojiPanel::EvilEmojiButton_OnClick);
    Listen(lolEmojiButton->OnClick, &EmojiPanel::LolEmojiButton_OnClick);
    Listen(smileEmojiButton->OnClick, &EmojiPanel::SmileEmojiButton_OnClick);
    Listen(gloatEmojiButton->OnClick, &EmojiPanel::GloatEmojiButton_OnClick);
}

void EmojiPanel::SetOpen(bool value) {
    if (value != isOpen) {
        isOpen = value;
        isOpen ? emojiShowControl->Show() : emojiShowControl->Hide();
    }
}

void EmojiPanel::Send(EmojiAnimationType type) {
    SetOpen(false);
    Tank* const player = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    if (player) {
        EmojiMessage message;
        message.DriverID = player->DriverID;
        message.EmojiType = static_cast<int>(type);
        WebsocketsManager::Instance()->SendAct(message);
        OnEmojiButtonPressed(type, player->DriverID);
    }
}
