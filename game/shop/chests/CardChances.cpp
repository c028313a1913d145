/*
 * Draws the upgrade cards of one offer. The first ones are paid by video, the others by coins or
 * gems as luck decides, and every drawn tank or weapon leaves its list so that its entry can't
 * come twice. The lists are copies, so the caller's stay whole.
 */
#include "CardChances.h"

void CardChances::Describe(Fields& fields) {
    FIELDS(tankUpgradeChance, weaponUpgradeChance, tankUpgradeByCoinsChance, weaponUpgradeByCoinsChance,
           totalUpgradeCardsCount, videoUpgradeCardsCount);
}

std::vector<UpgradeCardInfo> CardChances::Draw(std::vector<TankType> tanks, std::vector<WeaponType> weapons,
                                               const Roulette::RandomRange& random) const {
    const auto isLucky = [&](float chance) {
        constexpr int PRECISION = 10'000;
        // The random range must exclude its upper end, which the index in take relies on too. A
        // chance of 1 then always wins, as 9999 is below 10000, and a chance of 0 never does.
        return static_cast<float>(random(0, PRECISION)) < chance * PRECISION;
    };
    const auto take = [&](auto& list) {
        const auto place = list.begin() + random(0, static_cast<int>(list.size()));
        const auto taken = *place;
        list.erase(place);
        return taken;
    };
    // Chances of 0.3 and 0.1 give tanks a share of 0.75. The lower bound prevents a division by
    // zero when both are 0.
    const float tankShare = tankUpgradeChance / std::max(tankUpgradeChance + weaponUpgradeChance, 0.001f);
    std::vector<UpgradeCardInfo> offer;
    for (int i = 0; i < totalUpgradeCardsCount; ++i) {
        const bool isByVideo = i < videoUpgradeCardsCount;
        const auto payment = [&](float byCoinsChance) {
            return isByVideo ? CardState::ByVideo : isLucky(byCoinsChance) ? CardState::ByCoins : CardState::ByGems;
        };
        // Cards paid by video take a tank without a draw as long as one is left, and only then a
        // weapon.
        if (!tanks.empty() && (isByVideo || isLucky(tankShare))) {
            offer.push_back({UpgradeLevelType::UpgradeTank, payment(tankUpgradeByCoinsChance), take(tanks), {}});
        } else if (!weapons.empty()) {
            offer.push_back({UpgradeLevelType::UpgradeWeapon, payment(weaponUpgradeByCoinsChance), {}, take(weapons)});
        } else {
            break;
        }
    }
    return offer;
}
