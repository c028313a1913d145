#pragma once

#include "GUIPopup.h"
#include "TextField.h"
#include "TweenColor.h"
#include "WebRequest.h"

// Lets the player choose the name that others see. The game server says which names are good.
class EnterNicknamePopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<TextField> nickname;
    Ref<SpriteUIItem> enterNicknameButton;
    Ref<SpriteTextMesh> additionalInfoLabel;  // what is wrong with the name
    Ref<TweenColor> additionalInfoLabelTween;

    static inline Event<> OnNeedToEnterNickname;  // it begins to show

    // By the key of a text.
    void ShowAlertMessage(const std::string& alertMessage);

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void EnterNicknameButton_OnClick();
    void AccountManager_OnAnswer(const WebAnswer& answer);
    void HTTPRequestManager_OnSuccessfulLogin() { Hide(); }
};
