#pragma once

#include "Roulette.h"
#include "UpgradeLevelType.h"

// How a card is paid. The numbers are stored: they never change.
enum class CardState { None = 0, ByCoins = 1, ByGems = 2, Claimed = 3, ByVideo = 4 };

// A card on offer, for one weapon or one tank.
struct UpgradeCardInfo {
    void Describe(Fields& fields) { FIELDS(upgradeType, cardState, tankType, weaponType); }

    UpgradeLevelType upgradeType = UpgradeLevelType::UpgradeWeapon;
    CardState cardState = CardState::None;
    TankType tankType = TankType::None;
    WeaponType weaponType = WeaponType::None;

    bool IsOfTank() const { return upgradeType == UpgradeLevelType::UpgradeTank; }
    bool IsFor(const UpgradeCardInfo& other) const {
        return tankType == other.tankType && weaponType == other.weaponType;
    }
};

// What the offers of cards look like.
struct CardChances {
    void Describe(Fields& fields);

    // Against each other.
    float tankUpgradeChance = 0;
    float weaponUpgradeChance = 0;
    // Of a card that isn't for gems.
    float tankUpgradeByCoinsChance = 0;
    float weaponUpgradeByCoinsChance = 0;
    int32_t totalUpgradeCardsCount = 5;
    int32_t videoUpgradeCardsCount = 1;  // the first ones

    // A new offer. It is shorter when there is too little to upgrade.
    std::vector<UpgradeCardInfo> Draw(std::vector<TankType> tanks, std::vector<WeaponType> weapons,
                                      const Roulette::RandomRange& random) const;
};
