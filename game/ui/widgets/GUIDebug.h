#pragma once

#include "DebugPanel.h"

// Draws what the rooms have for testers, row below row over the running game.
class GUIDebug : public DebugPanel {
protected:
    void Awake() override;
    void Gather() override;
};
