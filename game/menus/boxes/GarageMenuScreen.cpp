#include "GarageMenuScreen.h"

#include "GarageBoxManager.h"

COMPONENT(GarageMenuScreen);

void GarageMenuScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(boxButtonTemplate, boxButtonTransform, boxesInterval);
}

void GarageMenuScreen::Start() {
    const int count = GarageBoxManager::Instance()->boxesCount;
    for (int i = 0; i < count; ++i) {
        GarageBox* const box = Clone(boxButtonTemplate, boxButtonTransform);
        box->GetTransform().SetLocalPosition(
            {boxesInterval * (static_cast<float>(i) - static_cast<float>(count - 1) / 2), 0, 0});
        box->Init(i);
    }
}
