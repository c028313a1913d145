/*
 * Opens and closes a set of faces with one button and turns a press on a face into a static event
 * with the face and the driver id of the player's tank.
 */
#include "EmojiPanel.h"

#include "IBattle.h"
#include "Tank.h"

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
    // Hiding a closed panel leaves the control alone.
    if (value != isOpen) {
        isOpen = value;
        isOpen ? emojiShowControl->Show() : emojiShowControl->Hide();
    }
}

void EmojiPanel::Send(EmojiAnimationType type) {
    SetOpen(false);
    Tank* const player = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    // Without a battle or a player's tank the panel still closes, but no event goes out.
    if (player) {
        OnEmojiButtonPressed(type, player->DriverID);
    }
}
