/*
 * Fills one reusable popup from a settings struct and routes its buttons to the callbacks in it.
 * InitPopup keeps a copy of the settings, from which the click handlers take their callbacks, so
 * the latest call decides what the buttons do.
 */
#include "InfoPopup.h"

#include "GUILayouter.h"

COMPONENT(InfoPopup);

void InfoPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(sideHeaderObjects, headSprite, leftButton, rightButton, headLabel, contentLabel, leftButtonLabel,
           rightButtonLabel, flexSpace);
}

void InfoPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(leftButton->OnClick, &InfoPopup::NoBtn_OnClick);
    Listen(rightButton->OnClick, &InfoPopup::YesBtn_OnClick);
}

void InfoPopup::InitPopup(const InfoPopupSettings& settings) {
    currentSettings = settings;
    headLabel->text = settings.HeaderText;
    contentLabel->text = settings.ContentText;
    rightButtonLabel->text = settings.RightButtonText;
    leftButtonLabel->text = settings.LeftButtonText;

    // In the order of InfoPopupHeaderType, whose value is the index: Green is 1 and gives
    // "pad_header_popup_green". A new header type needs its entry here.
    static constexpr std::string_view COLORS[] = {"blue", "green", "orange"};
    headSprite->SetSprite(
        std::string(HEADER_SPRITE_NAME_PREFIX).append(COLORS[static_cast<size_t>(settings.HeaderType)]));

    leftButton->Owner().SetActive(!settings.IsOneButton);
    // With one button, the left cell and the gap both get the size 0; with two they get 140 and 1.
    Ref(leftButton->GetInParents<GUILayoutCell>())->SetSizeValue(settings.IsOneButton ? 0 : BUTTON_DEFAULT_SIZE);
    flexSpace->SetSizeValue(settings.IsOneButton ? 0 : 1);
    for (const Ref<GUILayoutCell>& cell : sideHeaderObjects) {
        cell->Owner().SetActive(settings.IsWithCloseButton);
        cell->SetSizeValue(settings.IsWithCloseButton ? CLOSE_BUTTON_SIZE : 0);
    }
    leftButton->SetEnabled(settings.IsActiveLeftButtonForClick);
    rightButton->SetEnabled(settings.IsActiveRightButtonForClick);
    // Comes last, so that one pass sees all the sizes set above.
    if (GUILayouter* const layouter = GetInChildren<GUILayouter>(true)) {
        layouter->UpdateLayout();
    }
}

static void CallIfSet(const GUIControl::Callback& callback) {
    if (callback) {
        callback();
    }
}

// Copies, since an answer may ask the next question with this same popup.
void InfoPopup::YesBtn_OnClick() { CallIfSet(GUIControl::Callback(currentSettings.RightButtonCallback)); }
void InfoPopup::NoBtn_OnClick() { CallIfSet(GUIControl::Callback(currentSettings.LeftButtonCallback)); }

void InfoPopup::CloseButton_OnClick() {
    // The callback comes before the base class handles the click.
    CallIfSet(GUIControl::Callback(currentSettings.CloseButtonCallback));
    GUIPopup::CloseButton_OnClick();
}
