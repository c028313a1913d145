#pragma once

#include "GUIPopup.h"

// This game is too old to play with others.
class MultiplayerUpdatePopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> updateButton;
    std::string storePage;

protected:
    void OnEnable() override;

private:
    void UpdateButton_OnClick();
};
