/*
 * Leads from the choice between single player and multiplayer either to the list of single player
 * modes or straight to GameState::Room. Enabling the screen goes back to the first choice.
 */
#include "MenuScreen.h"

#include "GUIScreenManager.h"
#include "GameManager.h"

COMPONENT(MenuScreen);

void MenuScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(chooseGameModLayouter, singlePlayerButton, multyPlayerButton, singlePlayerLayouter);
}

void MenuScreen::OnEnable() {
    Listen(singlePlayerButton->OnClick, &MenuScreen::SinglePlayerButton_OnClick);
    Listen(multyPlayerButton->OnClick, &MenuScreen::MultyPlayerButton_OnClick);
    multyPlayerButton->Owner().SetActive(GUIScreenManager::Instance()->GetScreenByType(ScreenType::Room));
    ShowModes(true);
}

// The two layouters swap places, so exactly one is switched on after each call.
void MenuScreen::ShowModes(bool isVisible) {
    chooseGameModLayouter->SetActive(isVisible);
    singlePlayerLayouter->SetActive(!isVisible);
}

void MenuScreen::MultyPlayerButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Room); }
