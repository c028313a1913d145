#pragma once

#include "GUIScreen.h"
#include "MenuEvents.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TweenPosition.h"

// The hub of the game, in front of the garage: every battle starts here.
class MainMenuScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> playVsComputerButton;
    Ref<SpriteUIItem> playVsFriendButton;
    Ref<SpriteTextMesh> playVsFriendLabel;
    Ref<SceneObject> playVsFriendIcon;
    Ref<SceneObject> playVsFriendLockLayout;       // in its place until the mode opens
    Ref<TweenPosition> playVsFriendTweenPosition;  // the shake of a closed mode
    Ref<SpriteUIItem> tankCollider;                // over the tank of the garage
    Ref<SpriteTextMesh> tankNameLabel;
    Ref<SpriteTextMesh> coinsLabel;
    float playButtonDelay = 0.5f;  // the tank leaves meanwhile

protected:
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;

private:
    void PlayVsComputerButton_OnClick();
    void PlayVsFriendButton_OnClick();
    void TankCollider_OnClick() { MenuEvents::TankColliderClick(); }
    void InitializePlayModes();
    void PlayGame(LevelType levelType);

    bool isBattleRequested = false;
};
