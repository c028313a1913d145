#pragma once

#include "GUIPopup.h"

// The base of popups that end a flow of rewards: they go behind the curtain.
class RewardPopup : public GUIPopup {
protected:
    void HideBehindCurtain();
};
