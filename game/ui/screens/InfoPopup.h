#pragma once

#include "GUILayoutCell.h"
#include "GUIPopup.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

enum class InfoPopupHeaderType { Blue, Green, Orange };

struct InfoPopupSettings {
    InfoPopupHeaderType HeaderType = InfoPopupHeaderType::Blue;
    std::string HeaderText;
    std::string ContentText;
    std::string LeftButtonText;
    std::string RightButtonText;
    bool IsWithCloseButton = false;
    bool IsOneButton = false;  // the right one
    bool IsActiveLeftButtonForClick = true;
    bool IsActiveRightButtonForClick = true;
    GUIControl::Callback RightButtonCallback;
    GUIControl::Callback LeftButtonCallback;
    GUIControl::Callback CloseButtonCallback;
};

// Says something, and lets the player answer with one button or two. The answers don't hide it by themselves.
class InfoPopup : public GUIPopup {
public:
    static constexpr float BUTTON_DEFAULT_SIZE = 140;
    static constexpr float CLOSE_BUTTON_SIZE = 75;
    static constexpr std::string_view HEADER_SPRITE_NAME_PREFIX = "pad_header_popup_";

    void Describe(Fields& fields);

    std::vector<Ref<GUILayoutCell>> sideHeaderObjects;  // beside the header: the close button, and its counterpart
    Ref<Sprite> headSprite;
    Ref<SpriteUIItem> leftButton;  // in its own cell
    Ref<SpriteUIItem> rightButton;
    Ref<SpriteTextMesh> headLabel;
    Ref<SpriteTextMesh> contentLabel;
    Ref<SpriteTextMesh> leftButtonLabel;
    Ref<SpriteTextMesh> rightButtonLabel;
    Ref<GUILayoutCell> flexSpace;  // between the buttons

    void InitPopup(const InfoPopupSettings& settings);

protected:
    void OnEnable() override;
    void CloseButton_OnClick() override;

private:
    void YesBtn_OnClick();
    void NoBtn_OnClick();

    InfoPopupSettings currentSettings;
};
