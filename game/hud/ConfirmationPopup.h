/*
 * Declares a popup with two buttons; the exit answer is virtual, so that a subclass can leave in
 * its own way.
 */
#pragma once

#include "GUIPopup.h"
#include "SpriteUIItem.h"

// Asks whether to leave the battle.
class ConfirmationPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> cancelButton, exitButton;

protected:
    void OnEnable() override;
    void CloseButton_OnClick() override;
    virtual void ExitButton_OnClick();
};
