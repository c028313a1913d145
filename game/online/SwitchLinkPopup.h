#pragma once

#include "GUIPopup.h"
#include "LoginMessages.h"
#include "SpriteTextMesh.h"

// Ties the account to a social network, or takes over the one that is tied to it already.
class SwitchLinkPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> mainLabel;
    Ref<SpriteUIItem> linkButton;
    Ref<SpriteTextMesh> switchButtonLabel;
    Ref<SpriteTextMesh> linkButtonLabel;

    bool IsMergeState() const { return isMergeState; }

protected:
    void OnEnable() override;

private:
    void HTTPRequestManager_OnSuccessfulLogin() { Hide(); }
    void HTTPRequestManager_OnResponseError(const ErrorResponseMessage& error);

    bool isMergeState = false;
};
