/*
 * Registers the shade and lists the inherited control under the name "shadeControl".
 */
#include "GUIShadeScreen.h"

COMPONENT(GUIShadeScreen);

void GUIShadeScreen::Describe(Fields& fields) {
    fields.Add("shadeControl", control);
    FIELDS(chestTransform);
}
