/*
 * Answers what the levels of a table cost, and registers the table as an asset that loads from
 * JSON.
 */
#include "UpgradeTable.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<UpgradeTable>(); });

WeaponUpgradeInfo UpgradeTable::StepTo(int level) const {
    const auto step =
        std::find_if(steps.begin(), steps.end(), [level](const WeaponUpgradeInfo& one) { return one.Level == level; });
    return step == steps.end() ? WeaponUpgradeInfo() : *step;
}

WeaponUpgradeInfo UpgradeTable::GetNewLevelForItem(int cards, int money, bool withoutCoins) const {
    // Searched from the top, each step on its own cost: lower steps aren't added up.
    const auto step = std::find_if(steps.rbegin(), steps.rend(), [&](const WeaponUpgradeInfo& one) {
        return one.EnoughCardCount <= cards && (one.EnoughMoney <= money || withoutCoins);
    });
    return step == steps.rend() ? WeaponUpgradeInfo() : *step;
}

int UpgradeTable::CardsAbove(int level) const {
    int cards = 0;
    // Index i holds the step to level i + 1, so from level 2 the sum starts with the cards for
    // level 3. At the top level it is 0.
    for (size_t i = static_cast<size_t>(std::max(level, 0)); i < steps.size(); ++i) {
        cards += steps[i].EnoughCardCount;
    }
    return cards;
}

const UpgradeTable& UpgradeItem::Upgrades() const {
    static const UpgradeTable NONE;
    return enoughCardsForLevel ? *enoughCardsForLevel : NONE;
}
