#include "GUIScreen.h"

COMPONENT(GUIScreen);

void GUIScreen::Describe(Fields<GUIScreen>& fields) {
    GUIControl::Describe(fields);
    fields.Add("type", &GUIScreen::type);
}
