#pragma once

#include "SceneObject.h"
#include "UpgradeTable.h"

enum class TankType;

// How a tank is obtained. One of the membership is playable as long as that lasts.
enum class TankShopType { None = 0, Usual = 1, Premium = 2, DiamondMembership = 3 };

// A tank in the catalogue.
struct GUITank : UpgradeItem {
    void Describe(Fields& fields);

    TankType type{};
    std::string tankName;                  // key of its text
    std::string tankSpriteName;            // with "_locked" behind it, its shape
    std::string tankBackgroundSpriteName;  // its large picture
    std::string tankBigIconSpriteName;
    TankShopType buyType = TankShopType::None;
    int32_t priceCoins = 0;

    bool Bought() const;
    // Others come with the membership or for money.
    bool CanBuyForCoins() const { return buyType == TankShopType::Usual; }
    bool IsMaxLevel() const;
    int EnoughCardsForRemainingUpgrade() const;
};
