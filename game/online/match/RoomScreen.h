#pragma once

#include "GUIScreen.h"
#include "SpriteUIItem.h"

// From here a player of the plain menu looks for others, or returns into a match that he was cut off from.
class RoomScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> oneVsOneButton, returnButton, backButton;
    Ref<SceneObject> returnButtonCell;

protected:
    void OnEnable() override;

private:
    void OneVsOneButton_OnClick();
    void ReturnButton_OnClick();
    void BackButton_OnClick();
};
