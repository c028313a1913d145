#pragma once

#include "Component.h"

// Gets the publisher's messages, in whatever scene they find the game.
class RewardNode : public Component {
public:
    void RewardSuccess();
    void buySuccess();
    // Goods that the publisher owes the player.
    void budan(const std::string& sNum);

protected:
    void Awake() override;
};
