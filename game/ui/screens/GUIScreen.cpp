/*
 * Registers the screen component and lists its type after the fields of the base control.
 */
#include "GUIScreen.h"

COMPONENT(GUIScreen);

void GUIScreen::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(type);
}
