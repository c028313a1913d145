#pragma once

#include "GUIPopup.h"

// For developers: logs in with the player of the social platform, or without a name.
class TestLoginPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> okButton;
    Ref<SpriteUIItem> cancelButton;

protected:
    void OnEnable() override;

private:
    void OkButton_OnClick();
    void CancelButton_OnClick();
    void HTTPRequestManager_OnJoined(bool isJoined);
    void LoginAnonymously();
};
