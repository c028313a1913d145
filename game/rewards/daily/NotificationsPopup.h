#pragma once

#include "PausePopup.h"

// Asks whether the player wants to be reminded.
class NotificationsPopup : public ConfirmationPopup {
public:
    void Describe(Fields& fields) { ConfirmationPopup::Describe(fields); }

protected:
    void CloseButton_OnClick() override;
    void ExitButton_OnClick() override;  // yes
};
