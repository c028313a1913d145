/*
 * Turns a table of prizes, the needs of the player and a source of random numbers into a filled
 * wheel. CountSlots shares the slots among the families, Spin scatters them over the wheel, and
 * DrawWinner picks the winner by weights of its own, not by what the wheel holds. Nothing is
 * changed or saved here. The table, types and needs are kept as references, so they must outlive
 * the Roulette.
 */
#include "Roulette.h"

#include <algorithm>
#include <numeric>

#include "WeaponType.h"

using enum RouletteRewardType;

void RouletteInfo::Describe(Fields& fields) {
    FIELDS(type, weights, coins1, coins2, coins3, coins4, gems1, gems2, weapons1, weapons2, tankCardCount1,
           tankCardCount2, rewardSlotsRatioWeapons, rewardSlotsRatioCoins, rewardSlotsRatioGems, rewardSlotsRatioTanks);
}

Roulette::Slots Roulette::Spin(std::optional<RouletteRewardType> fixedWinner) const {
    const Counts counts = CountSlots();
    std::vector<size_t> freeSlots(TOTAL_SLOTS);
    std::iota(freeSlots.begin(), freeSlots.end(), size_t{0});

    Slots slots;
    const auto fill = [&](int count, const std::vector<RouletteRewardType>& family) {
        // Stops when the wheel is full, and a negative count fills nothing. With 12 weapons, 8
        // tanks and 4 gems in the table, the coins come to -4, weapons and tanks take all 20
        // slots, and the gems, being last, get none.
        for (int i = 0; i < count && !freeSlots.empty(); ++i) {
            const auto place = freeSlots.begin() + random(0, static_cast<int>(freeSlots.size()));
            slots[*place] = Build(Draw(family));
            freeSlots.erase(place);
        }
    };
    fill(counts.coins, {Coins1, Coins2, Coins3, Coins4});
    fill(counts.weapons, {Weapon5, Weapon10});
    fill(counts.tanks, {TankUpgrade1, TankUpgrade2});
    fill(counts.gems, {Gems1, Gems2});
    fill(TOTAL_SLOTS, {Coins1});  // what a table leaves empty

    // Comes after the filling, since it replaces whatever landed in that slot.
    slots[WINNER_SLOR_NUMBER] = Build(fixedWinner ? *fixedWinner : DrawWinner(counts));
    return slots;
}

std::optional<RouletteRewardType> Roulette::FirstWinner(RouletteChestType type, int openedBefore) {
    static constexpr std::array FIRST_WINNERS = {WeaponBigShot5, Coins2, WeaponBigShot10, Coins4, Coins4};
    // The list covers openedBefore from 0 to 4: 0 gives WeaponBigShot5, 2 gives WeaponBigShot10,
    // and from 5 on the weights decide.
    if (type != RouletteChestType::Ad || openedBefore >= static_cast<int>(FIRST_WINNERS.size())) {
        return std::nullopt;
    }
    return openedBefore < 0 ? Coins1 : FIRST_WINNERS[static_cast<size_t>(openedBefore)];
}

// A crystal chest holds nothing but cards while there is anything to upgrade.
Roulette::Counts Roulette::CountSlots() const {
    const bool noWeapons = needs.weapons.empty();
    const bool noTanks = needs.tanks.empty();
    if (info.type == RouletteChestType::Crystal || info.type == RouletteChestType::CrystalFake) {
        if (noWeapons && noTanks) {
            return {info.rewardSlotsRatioCoins, info.rewardSlotsRatioGems, 0, 0};
        }
        // If only one family has needs, it gets all 20 slots. If both have, a ratio of 14 for
        // weapons leaves 6 for tanks.
        const int weapons = noWeapons ? 0 : noTanks ? TOTAL_SLOTS : info.rewardSlotsRatioWeapons;
        return {0, 0, weapons, TOTAL_SLOTS - weapons};
    }
    const int weapons = noWeapons ? 0 : info.rewardSlotsRatioWeapons;
    const int tanks = noTanks ? 0 : info.rewardSlotsRatioTanks;
    // Coins take what the others leave, not their own ratio: 2 gems, 8 weapons and 4 tanks leave
    // 6, and without tanks to upgrade 10.
    return {TOTAL_SLOTS - info.rewardSlotsRatioGems - weapons - tanks, info.rewardSlotsRatioGems, weapons, tanks};
}

RouletteRewardType Roulette::DrawWinner(const Counts& counts) const {
    const auto isOffered = [&](RouletteRewardType type) {
        switch (RouletteReward{type}.Item()) {
            case RewardItem::WeaponCards:
                // A count above zero also means that the list of needs is not empty, which Build
                // relies on when it draws from it. The two BigShot types name their weapon
                // themselves and need no such list.
                return counts.weapons > 0 || type == WeaponBigShot5 || type == WeaponBigShot10;
            case RewardItem::TankCards:
                return counts.tanks > 0;
            case RewardItem::Gems:
                return counts.gems > 0;
            default:
                return counts.coins > 0;
        }
    };
    std::vector<std::pair<RouletteRewardType, int>> weights;
    int sum = 0;
    for (size_t i = 0; i < std::min(rewardsTypes.size(), info.weights.size()); ++i) {
        if (info.weights[i] > 0 && isOffered(rewardsTypes[i])) {
            weights.emplace_back(rewardsTypes[i], info.weights[i]);
            sum += info.weights[i];
        }
    }
    // The last number is never drawn: the last type has one chance less than its weight.
    int drawn = weights.empty() ? 0 : random(1, std::max(sum, 2));
    // Weights of 5, 3 and 2 give numbers from 1 to 9: 1 to 5 take the first type, 6 to 8 the
    // second, 9 the third. A 7 becomes 2, then -1, and stops at the second.
    for (const auto& [type, weight] : weights) {
        drawn -= weight;
        if (drawn <= 0) {
            return type;
        }
    }
    // Reached only when no type is offered.
    return Coins1;
}

RouletteReward Roulette::Build(RouletteRewardType type) const {
    // Draw needs a list that is not empty. The counts ensure this for drawn types, but a fixed
    // winner is not checked, so whoever passes one must choose a type that fits the needs.
    const auto weaponCards = [&](int count) { return RouletteReward{type, Draw(needs.weapons).type, {}, count}; };
    const auto tankCards = [&](int count) { return RouletteReward{type, {}, Draw(needs.tanks), count}; };
    const auto money = [&](int count) { return RouletteReward{type, {}, {}, count}; };
    switch (type) {
        case Coins1:
            return money(info.coins1);
        case Coins2:
            return money(info.coins2);
        case Coins3:
            return money(info.coins3);
        case Coins4:
            return money(info.coins4);
        case Gems1:
            return money(info.gems1);
        case Gems2:
            return money(info.gems2);
        case Weapon5:
            return weaponCards(info.weapons1);
        case Weapon10: {
            // As many as a weapon has use for.
            const CardNeeds::Weapon& weapon = Draw(needs.weapons);
            // With 5 and 10 as the two sizes, a weapon that lacks 4 cards gets 5, and one that
            // lacks 6 gets 10.
            return {type, weapon.type, {}, weapon.toNextLevel > info.weapons1 ? info.weapons2 : info.weapons1};
        }
        case WeaponBigShot5:
            return {type, WeaponType::BigShot, {}, info.weapons1};
        case WeaponBigShot10:
            return {type, WeaponType::BigShot, {}, info.weapons2};
        case TankUpgrade1:
            return tankCards(info.tankCardCount1);
        case TankUpgrade2:
            return tankCards(info.tankCardCount2);
    }
    return {};
}
