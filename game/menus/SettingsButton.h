#pragma once

#include "Component.h"

// Beside the button that opens the settings: who was asked for his consent finds the way to the terms in them.
class SettingsButton : public Component {
protected:
    void OnEnable() override;
};
