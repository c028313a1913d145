#pragma once

#include "SceneObject.h"
#include "TankType.h"
#include "UpgradeTable.h"

// A tank in the catalogue.
struct GUITank : UpgradeItem {
    void Describe(Fields& fields);

    TankType type = TankType::None;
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
