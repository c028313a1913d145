#pragma once

#include "Roulette.h"
#include "UpgradeCardInfo.h"

// What the offers of cards look like.
struct CardChances {
    void Describe(Fields& fields);

    // For a tank or for a weapon, against each other.
    float tankUpgradeChance = 0;
    float weaponUpgradeChance = 0;
    // That it costs coins, and not gems.
    float tankUpgradeByCoinsChance = 0;
    float weaponUpgradeByCoinsChance = 0;
    int32_t totalUpgradeCardsCount = 5;
    int32_t videoUpgradeCardsCount = 1;  // the first ones

    // A new offer. It is shorter when there is too little to upgrade.
    std::vector<UpgradeCardInfo> Draw(std::vector<TankType> tanks, std::vector<WeaponType> weapons,
                                      const Roulette::RandomRange& random) const;
};
