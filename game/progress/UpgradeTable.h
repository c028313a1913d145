#pragma once

#include "Resources.h"
#include "UpgradeInfo.h"

// What the levels of a tank or a weapon cost, from level 1 up. Many share one table (content/tables).
class UpgradeTable : public Asset {
public:
    void Describe(Fields& fields) { FIELDS(steps); }

    std::vector<WeaponUpgradeInfo> steps;

    int MaxAvailableLevel() const { return static_cast<int>(steps.size()); }
    // All zero for a level that the table lacks.
    WeaponUpgradeInfo StepTo(int level) const;
    // The highest step that so many cards and coins would pay, whatever was reached before.
    WeaponUpgradeInfo GetNewLevelForItem(int cards, int money, bool withoutCoins) const;
    int CardsAbove(int level) const;
};

// A tank or a weapon in the catalogue, as far as both can be upgraded.
struct UpgradeItem {
    void Describe(Fields& fields) { FIELDS(enoughCardsForLevel); }

    Ref<UpgradeTable> enoughCardsForLevel;

    const UpgradeTable& Upgrades() const;
    int MaxAvailableLevel() const { return Upgrades().MaxAvailableLevel(); }
    int AllCardCount() const { return Upgrades().CardsAbove(0); }
    WeaponUpgradeInfo UpgradeInfoByLevel(int level) const { return Upgrades().StepTo(level); }
    int CardsStillNeeded(int level, int cards) const { return std::max(Upgrades().CardsAbove(level) - cards, 0); }
};
