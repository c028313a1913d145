/*
 * Registers the two labels and the button, and passes the button's clicks to the inherited
 * CloseButton_OnClick.
 */
#include "ErrorMessagePopup.h"

COMPONENT(ErrorMessagePopup);

void ErrorMessagePopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(errorCodeLabel, errorMessageLabel, okButton);
}

void ErrorMessagePopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(okButton->OnClick, &ErrorMessagePopup::CloseButton_OnClick);
}
