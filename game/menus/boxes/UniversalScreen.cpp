/*
 * Keeps the upper edge in line with the game state and the account. A change of state is
 * remembered one step back, which is what the back button needs, and decides whether the way back
 * is shown. The account is drawn again when the user is initialized and when a popup closes, so a
 * name changed meanwhile appears.
 */
#include "UniversalScreen.h"

#include "AccountManager.h"
#include "GUIPopup.h"
#include "GameManager.h"

COMPONENT(UniversalScreen);

void UniversalScreen::Describe(Fields& fields) {
    FIELDS(backButton, backModeControl, accountRoot, nicknameLabel, garageMenuScreenSettingsButton, settingsControl);
}

void UniversalScreen::OnEnable() {
    Listen(backButton->OnClick, &UniversalScreen::BackButton_OnClick);
    Listen(garageMenuScreenSettingsButton->OnClick, &UniversalScreen::GarageMenuScreenSettingsButton_OnClick);
    Listen(GameManager::OnGameStateChanged, &UniversalScreen::GameManager_OnGameStateChanged);
    Listen(AccountManager::OnMultiplayerUserInitialized, &UniversalScreen::AccountManager_OnMultiplayerUserInitialized);
    Listen(GUIPopup::OnHideActivePopup, &UniversalScreen::GUIPopup_OnHideActivePopup);
    // The state may have been set before this began to listen, so it is read once here.
    SetIsNeedToHideSocialButton(GameManager::Instance()->CurrentGameState() != GameState::Menu);
    ShowAccount();
}

void UniversalScreen::ShowAccount() {
    const MultiplayerUser& user = AccountManager::Instance()->User();
    accountRoot->SetActive(!user._id.empty());
    nicknameLabel->text = user.nickname_KESTRA;
}

void UniversalScreen::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    previousGameState = previous;
    SetIsNeedToHideSocialButton(state != GameState::Menu);
}

void UniversalScreen::SetIsNeedToHideSocialButton(bool value) {
    // Show and Hide run only on a real change; going from the garage to the arsenal doesn't show
    // the control twice.
    if (std::exchange(isNeedToHideSocialButton, value) != value) {
        value ? backModeControl->Show() : backModeControl->Hide();
    }
}

// Between the garage and the weapons there are two ways; neither may lead in circles.
void UniversalScreen::BackButton_OnClick() {
    const GameState state = GameManager::Instance()->CurrentGameState();
    const bool isFromGarage = previousGameState == GameState::Garage;
    // Menu, garage, arsenal: back leads to the garage, whose previous state is now the arsenal.
    // The garage therefore goes to the menu whatever came before, or the two would send the player
    // to and fro.
    const bool isToMenu = state == GameState::Garage || (state == GameState::Arsenal && !isFromGarage);
    GameManager::Instance()->SetCurrentGameState(isToMenu ? GameState::Menu : previousGameState);
}

void UniversalScreen::GarageMenuScreenSettingsButton_OnClick() {
    settingsControl->IsHidden() ? settingsControl->Show() : settingsControl->Hide();
}
