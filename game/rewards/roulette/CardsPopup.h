#pragma once

#include "RewardPopup.h"
#include "RewardRequest.h"

// Hands cards over.
class CardsPopup : public RewardPopup {
public:
    // Without a popup, or while it has others to hand over, they are the player's at once.
    static void HandOver(const RewardRequest& reward, Callback afterwards);
    // What it hands over when it is shown.
    void Expect(const RewardRequest& newReward, Callback afterwards) {
        reward = newReward;
        onHandedOver = std::move(afterwards);
    }

protected:
    void PayRest() override;

    RewardRequest reward;
};
