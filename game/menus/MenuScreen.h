#pragma once

#include "GUIScreen.h"
#include "SpriteUIItem.h"

// A plain way into every kind of battle: alone or with others, then which one.
class MenuScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> chooseGameModLayouter;
    Ref<SpriteUIItem> singlePlayerButton;
    Ref<SpriteUIItem> multyPlayerButton;  // not there while there is no room to meet in
    Ref<SceneObject> singlePlayerLayouter;

protected:
    void OnEnable() override;

private:
    void SinglePlayerButton_OnClick() { ShowModes(false); }
    void MultyPlayerButton_OnClick();
    void ShowModes(bool isVisible);
};
