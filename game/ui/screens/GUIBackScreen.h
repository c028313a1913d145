/*
 * Two public calls switch the object of one control; without a control both do nothing.
 */
#pragma once

#include "GUIControl.h"

// The backdrop behind an opening chest.
class GUIBackScreen : public Component {
public:
    void Describe(Fields& fields);

    Ref<GUIControl> control;

    void ShowBackScreen() { SetVisible(true); }
    void HideBackScreen() { SetVisible(false); }

private:
    void SetVisible(bool isVisible);
};
