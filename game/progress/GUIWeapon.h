#pragma once

#include "UpgradeTable.h"

// How rare the cards of a weapon are.
enum class WeaponPriority { None = 0, Rare = 1, Epic = 2 };

// What weapons of one rarity share.
struct WeaponRarityInfo {
    void Describe(Fields& fields);

    Ref<UpgradeTable> enoughCardsForLevel;
    Color labelColor;
};

// A weapon in the catalogue.
struct GUIWeapon : UpgradeItem {
    void Describe(Fields& fields);

    WeaponType type{};
    std::string weaponIconName;
    std::string weaponName;  // key of its text
    WeaponPriority priority = WeaponPriority::None;
    Color labelColor;

    std::string WeaponNameLocalization() const;
    bool IsMaxLevel() const;
    int EnoughCardsForRemainingUpgrade() const;
};
