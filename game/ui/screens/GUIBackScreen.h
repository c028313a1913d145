#pragma once

#include "GUIControl.h"

// The backdrop behind an opening chest.
class GUIBackScreen : public Component {
public:
    static void Describe(Fields<GUIBackScreen>& fields);

    Ref<GUIControl> control;

    void ShowBackScreen() { SetVisible(true); }
    void HideBackScreen() { SetVisible(false); }

private:
    void SetVisible(bool isVisible);
};
