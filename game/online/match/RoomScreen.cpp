/*
 * Turns button presses into calls on the managers: searching and returning go to
 * MultiplayerManager, going back sets the game state to the menu.
 */
#include "RoomScreen.h"

#include "GameManager.h"
#include "LevelManager.h"
#include "MultiplayerManager.h"

COMPONENT(RoomScreen);

void RoomScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(oneVsOneButton, returnButton, backButton, returnButtonCell);
}

void RoomScreen::OnEnable() {
    Listen(oneVsOneButton->OnClick, &RoomScreen::OneVsOneButton_OnClick);
    Listen(returnButton->OnClick, &RoomScreen::ReturnButton_OnClick);
    Listen(backButton->OnClick, &RoomScreen::BackButton_OnClick);
    // Read once at each enabling, so a change of the flag while the screen is open shows up only
    // the next time.
    returnButtonCell->SetActive(MultiplayerManager::Instance()->IsPlayerAfterDisconnect);
}

void RoomScreen::OneVsOneButton_OnClick() {
    MultiplayerManager::Instance()->LookForMatch(LevelManager::Instance()->CurrentTankType());
}

void RoomScreen::ReturnButton_OnClick() { MultiplayerManager::Instance()->ReturnToMatch(); }

void RoomScreen::BackButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Menu); }
