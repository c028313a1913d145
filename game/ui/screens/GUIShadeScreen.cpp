#include "GUIShadeScreen.h"

COMPONENT(GUIShadeScreen);

void GUIShadeScreen::Describe(Fields<GUIShadeScreen>& fields) {
    fields.Add("shadeControl", &GUIShadeScreen::control);
    fields.Add("chestTransform", &GUIShadeScreen::chestTransform);
}
