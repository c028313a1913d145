#pragma once

#include "GUIPopup.h"

// Asks who closes an offer whether he wants to see it again.
class TankOfferAlertPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> cancelButton, resumeButton;

protected:
    void OnEnable() override;

private:
    void CancelButton_OnClick() { Hide(); }
    void ResumeButton_OnClick();
};
