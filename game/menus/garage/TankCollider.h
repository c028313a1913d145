#pragma once

#include "Component.h"

// Over the tank of the garage, wherever a screen shows it: the tank answers a touch.
class TankCollider : public Component {
protected:
    void OnEnable() override;

private:
    void Item_OnDown();
};
