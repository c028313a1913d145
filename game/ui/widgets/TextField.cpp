/*
 * Lets one field at a time write through the shared keyboard, with open as its holder. While a
 * field holds it, Update copies the typed text into the label and moves the caret along.
 */
#include "TextField.h"

#include "Input.h"

COMPONENT(TextField);

void TextField::Describe(Fields& fields) {
    FIELDS(item, label, caret, maximumLength);
    fields.Limit(&maximumLength, 1);
}

void TextField::OnEnable() {
    Listen(item->OnClick, &TextField::Open);
    caret->SetActive(false);
}

void TextField::SetText(const std::string& text) {
    // Closed first, or the next Update would write the keyboard's text over the new one.
    Close();
    label->text = text;
}

void TextField::Open() {
    if (open) {
        open->Close();
    }
    open = this;
    Input::OpenKeyboard(Text(), static_cast<size_t>(maximumLength));
    PlaceCaret();
}

void TextField::Update() {
    if (open != this) {
        return;
    }
    label->text = Input::Text();
    PlaceCaret();
    // Asked after copying, so that the last letters typed aren't lost.
    if (!Input::IsKeyboardOpen()) {
        Close();
    }
}

void TextField::Close() {
    if (open == this) {
        open = nullptr;
        Input::CloseKeyboard();
        if (caret) {  // not when the game ends
            caret->SetActive(false);
        }
    }
}

void TextField::PlaceCaret() {
    constexpr float GAP = 8;
    const Vector3 place = label->GetTransform().LocalPosition();
    const float width = Text().empty() ? 0 : label->CurrentMeshBounds().Size().x;
    caret->SetActive(true);
    caret->GetTransform().SetLocalPosition({place.x + width + GAP, place.y, place.z});
}
