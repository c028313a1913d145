#pragma once

#include "GUIPopup.h"
#include "RewardRequest.h"

// The base of popups that end a flow of rewards: they go behind the curtain.
class RewardPopup : public GUIPopup {
protected:
    // The callback comes when the popup is gone, and the curtain still closed.
    void HideBehindCurtain(Callback onFinished = {});
};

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
