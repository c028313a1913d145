#pragma once

#include "RewardPopup.h"
#include "RewardRequest.h"

// Hands cards over. Whoever shows it says which, and what comes afterwards.
class CardsPopup : public RewardPopup {
public:
    void Expect(const RewardRequest& newReward, Callback afterwards) {
        reward = newReward;
        onHandedOver = std::move(afterwards);
    }

protected:
    RewardRequest reward;
    Callback onHandedOver;
};
