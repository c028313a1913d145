/*
 * Switches the control's object on or off directly, without playing its tweens.
 */
#include "GUIBackScreen.h"

COMPONENT(GUIBackScreen);

void GUIBackScreen::Describe(Fields& fields) { FIELDS(control); }

void GUIBackScreen::SetVisible(bool isVisible) {
    if (control) {
        control->Owner().SetActive(isVisible);
    }
}
