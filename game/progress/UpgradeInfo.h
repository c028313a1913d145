#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <vector>

#include "Fields.h"

enum class TankType;
enum class WeaponType;

// One step of an upgrade table: the level it reaches, and the cards and coins it consumes.
struct WeaponUpgradeInfo {
    void Describe(Fields& fields) { FIELDS(Level, EnoughCardCount, EnoughMoney); }

    int32_t Level = 0;
    int32_t EnoughCardCount = 0;
    int32_t EnoughMoney = 0;
};

// How far a tank of the player is.
struct TankUpgradeInfo {
    TankType tankType{};
    int32_t level = 0;
    int32_t cards = 0;
};

// One weapon on a tank's weapon bar. Bars share these records: a change is seen by all who hold it.
struct WeaponBarInfo {
    WeaponBarInfo() = default;
    explicit WeaponBarInfo(WeaponType type) : type(type), availableShootsCount(1), isRare(true), level(1) {}

    WeaponType type{};
    int32_t availableShootsCount = 0;
    bool isRare = false;
    int32_t level = 0;
    int32_t cards = 0;
};
using WeaponBar = std::vector<std::shared_ptr<WeaponBarInfo>>;

// None for a kind that isn't on the bar.
inline WeaponBarInfo* FindOnBar(const WeaponBar& bar, WeaponType type) {
    const auto found = std::ranges::find(bar, type, [](const auto& entry) { return entry->type; });
    return found == bar.end() ? nullptr : found->get();
}
