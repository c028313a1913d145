#include "GUIBackScreen.h"

COMPONENT(GUIBackScreen);

void GUIBackScreen::Describe(Fields<GUIBackScreen>& fields) { fields.Add("control", &GUIBackScreen::control); }

void GUIBackScreen::SetVisible(bool isVisible) {
    if (control) {
        control->Owner().SetActive(isVisible);
    }
}
