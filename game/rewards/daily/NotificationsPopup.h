#pragma once

#include "ConfirmationPopup.h"

// Asks whether the player wants to be reminded.
class NotificationsPopup : public ConfirmationPopup {
protected:
    void CloseButton_OnClick() override;
    void ExitButton_OnClick() override;  // yes
};
