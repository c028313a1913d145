#pragma once

#include "Fields.h"

enum class TankType;
enum class WeaponType;

// The tables of prizes. Their numbers are stored with rewards that are owed: they never change.
enum class RouletteChestType {
    Free = 0,  // chests that come with time or for a video
    Ad = 1,    // after battles
    Gold = 2,
    Simple = 3,
    Crystal = 4,
    CrystalFake = 5,  // crystal chests of one batch, once everything is at its best
};

// Their numbers are stored as well.
enum class RouletteRewardType {
    Coins1 = 0,
    Coins2 = 1,
    Coins3 = 2,
    Coins4 = 3,
    Weapon5 = 4,
    Weapon10 = 5,
    WeaponBigShot5 = 6,
    WeaponBigShot10 = 7,
    TankUpgrade1 = 8,
    Gems1 = 9,
    Gems2 = 10,
    TankUpgrade2 = 11,
};

enum class RewardItem { Coins = 0, Gems = 1, WeaponCards = 2, TankCards = 3 };

// What lies on one slot of the wheel.
struct RouletteReward {
    void Describe(Fields& fields);

    RouletteRewardType type = RouletteRewardType::Coins1;
    WeaponType weapon{};  // whose cards
    TankType tank{};
    int32_t count = 0;  // of coins, gems or cards

    RewardItem Item() const;
    bool IsCards() const { return Item() == RewardItem::WeaponCards || Item() == RewardItem::TankCards; }
};
