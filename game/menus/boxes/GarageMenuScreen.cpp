/*
 * Builds the row of box places when the screen starts, as many as GarageBoxManager has, and
 * switches between the battle and the searching layout. The layouts themselves hold the state:
 * IsSearching asks whether the second one is active, so both are set together.
 */
#include "GarageMenuScreen.h"

#include "GarageBoxManager.h"
#include "LevelManager.h"

COMPONENT(GarageMenuScreen);

void GarageMenuScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(boxButtonTemplate, boxButtonTransform, boxesInterval, addFriendButtons, battleLayout, searchingLayout);
}

void GarageMenuScreen::OnEnable() {
    for (const auto& button : addFriendButtons) {
        Listen(button->OnClick, &GarageMenuScreen::AddFriendButton_OnClick);
    }
}

void GarageMenuScreen::SetIsSearching(bool value) {
    battleLayout->SetActive(!value);
    searchingLayout->SetActive(value);
}

void GarageMenuScreen::AddFriendButton_OnClick() {
    LevelManager::Instance()->currentLevelType = LevelType::Multiplayer;
}

void GarageMenuScreen::Start() {
    SetIsSearching(false);
    const int count = GarageBoxManager::Instance()->boxesCount;
    for (int i = 0; i < count; ++i) {
        GarageBox* const box = Clone(boxButtonTemplate, boxButtonTransform);
        // Centred around the parent: 4 places at an interval of 200 stand at -300, -100, 100 and
        // 300.
        box->GetTransform().SetLocalPosition(
            {boxesInterval * (static_cast<float>(i) - static_cast<float>(count - 1) / 2), 0, 0});
        box->Init(i);
    }
}
