#pragma once

#include "RewardRequest.h"

// Rewards that are decided, but not in the player's hands yet. They are saved before anything is shown: a game that
// ends in between pays them at its next start, and none is paid twice.
class OwedRewards {
public:
    // With the number by which it is paid.
    static RewardRequest Add(RewardRequest reward);
    // Does nothing for one that was paid before.
    static void Pay(const RewardRequest& reward);
    static void PayAll();
    static std::vector<RewardRequest> All();
};
