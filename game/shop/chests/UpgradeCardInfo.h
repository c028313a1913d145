#pragma once

#include "Fields.h"
#include "TankType.h"
#include "WeaponType.h"

// What a card is for, and how it is paid. The numbers are stored: they never change.
enum class UpgradeLevelType { UpgradeWeapon = 0, UpgradeTank = 1 };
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
