#pragma once

#include "GUIControl.h"
#include "GameState.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

class GUIPopup;

// The upper edge of screens beside the main menu: money, the player's account, and the way back.
class UniversalScreen : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> backButton;
    Ref<GUIControl> backModeControl;  // not there in the main menu
    Ref<SceneObject> accountRoot;     // for players who have one
    Ref<SpriteTextMesh> nicknameLabel;
    Ref<SpriteUIItem> garageMenuScreenSettingsButton;
    Ref<GUIControl> settingsControl;

protected:
    void OnEnable() override;

private:
    void BackButton_OnClick();
    void GarageMenuScreenSettingsButton_OnClick();
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void AccountManager_OnMultiplayerUserInitialized() { ShowAccount(); }
    void GUIPopup_OnHideActivePopup(GUIPopup*) { ShowAccount(); }

    void ShowAccount();
    void SetIsNeedToHideSocialButton(bool value);

    bool isNeedToHideSocialButton = false;  // the way back takes its place
    GameState previousGameState = GameState::Menu;
};
