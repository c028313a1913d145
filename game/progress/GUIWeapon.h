#pragma once

#include "UpgradeTable.h"

// A weapon in the catalogue.
struct GUIWeapon : UpgradeItem {
    void Describe(Fields& fields);

    WeaponType type = WeaponType::None;
    std::string weaponIconName;
    std::string weaponName;  // key of its text
    WeaponPriority priority = WeaponPriority::None;
    Color labelColor;

    std::string WeaponNameLocalization() const;
    bool IsMaxLevel() const;
    int EnoughCardsForRemainingUpgrade() const;
};
