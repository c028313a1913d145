#pragma once

#include <array>
#include <functional>
#include <optional>

#include "RouletteReward.h"

// What one kind of chest may hold.
struct RouletteInfo {
    void Describe(Fields& fields);

    RouletteChestType type = RouletteChestType::Free;
    std::vector<int32_t> weights;  // one for each of RouletteManager::rewardsTypes
    int32_t coins1 = 0, coins2 = 0, coins3 = 0, coins4 = 0;
    int32_t gems1 = 0, gems2 = 0;
    int32_t weapons1 = 0, weapons2 = 0, tankCardCount1 = 0, tankCardCount2 = 0;
    // How many of the slots each family fills.
    int32_t rewardSlotsRatioWeapons = 0, rewardSlotsRatioCoins = 0, rewardSlotsRatioGems = 0, rewardSlotsRatioTanks = 0;
};

// What the player's weapons and tanks can still take. One that is there twice is drawn twice as often.
struct CardNeeds {
    struct Weapon {
        WeaponType type;
        int toNextLevel;  // cards that it lacks
    };
    std::vector<Weapon> weapons;
    std::vector<TankType> tanks;
};

// The rules by which a chest pays: a wheel of 20 prizes is filled, and one of them wins.
class Roulette {
public:
    static constexpr int TOTAL_SLOTS = 20;
    static constexpr int WINNER_SLOR_NUMBER = 16;

    // From the lower end up to, but not including, the upper one.
    using RandomRange = std::function<int(int from, int to)>;
    using Slots = std::array<RouletteReward, TOTAL_SLOTS>;

    Roulette(const RouletteInfo& info, const std::vector<RouletteRewardType>& rewardsTypes, const CardNeeds& needs,
             RandomRange random)
        : info(info), rewardsTypes(rewardsTypes), needs(needs), random(std::move(random)) {}

    // The winner is drawn by the weights, unless the chest has a fixed one.
    Slots Spin(std::optional<RouletteRewardType> fixedWinner = {}) const;

    // The first chests after battles hold the same for everybody.
    static std::optional<RouletteRewardType> FirstWinner(RouletteChestType type, int openedBefore);

private:
    struct Counts {
        int coins, gems, weapons, tanks;
    };

    Counts CountSlots() const;
    RouletteRewardType DrawWinner(const Counts& counts) const;
    RouletteReward Build(RouletteRewardType type) const;
    template <class T>
    const T& Draw(const std::vector<T>& list) const {
        return list[static_cast<size_t>(random(0, static_cast<int>(list.size())))];
    }

    const RouletteInfo& info;
    const std::vector<RouletteRewardType>& rewardsTypes;
    const CardNeeds& needs;
    const RandomRange random;
};
