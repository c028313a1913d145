/*
 * Shows an error's code and message, which the opener, such as
 * HTTPRequestManager::ShowErrorMessagePopup, sets after the popup has been created.
 */
#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

// What the game server had against a request.
class ErrorMessagePopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> errorCodeLabel;
    Ref<SpriteTextMesh> errorMessageLabel;
    Ref<SpriteUIItem> okButton;

    void SetErrorCode(const std::string& text) { SetText(*errorCodeLabel, text); }
    void SetErrorMassage(const std::string& text) { SetText(*errorMessageLabel, text); }

protected:
    void OnEnable() override;

private:
    // An empty text becomes the word "null", so that a missing value can be seen.
    static void SetText(SpriteTextMesh& label, const std::string& text) { label.text = text.empty() ? "null" : text; }
};
