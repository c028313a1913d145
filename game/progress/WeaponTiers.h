#pragma once

#include <array>

#include "ArrayExtention.h"
#include "UpgradeInfo.h"

// The weapons of tanks in three tiers, by how rare their cards are.
class WeaponTiers {
public:
    std::vector<WeaponType> typeOne, typeTwo, typeThree;

    bool IsWeaponInThreeTypes(WeaponType type) const;
    // What the player has of each tier, at its level.
    std::array<WeaponBar, 3> OpenedTypes() const;

    // Draws new types for a bar: two of each tier.
    void ResetTypesForWeaponList(const WeaponBar& bar) const;
    // So many different ones, or all when there are no more.
    template <class T, class Chances = Random>
    static std::vector<T> GetUniqueWeaponTypes(std::vector<T> list, size_t uniqueCount, Chances&& chances = Chances()) {
        std::vector<T> drawn;
        while (!list.empty() && drawn.size() < uniqueCount) {
            drawn.push_back(RandomObject(list, chances));
            std::erase(list, drawn.back());
        }
        return drawn;
    }
    // For each one of the second bar, the last of its type leaves the first. How many have left.
    static int RemoveConcurrences(WeaponBar& removableList, const WeaponBar& forRemoveObjects);
};
