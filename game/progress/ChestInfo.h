/*
 * Describes a kind of chest with its gem prices; the number the player owns is kept in the
 * progress, not here.
 */
#pragma once

#include "ChestsType.h"
#include "Fields.h"

// A kind of chest in the catalogue.
struct ChestInfo {
    void Describe(Fields& fields);

    std::string name;
    bool isFree = false;
    ChestsType type = ChestsType::None;
    int32_t gemPriceForOne = 0;
    int32_t gemPriceForMany = 0;
    int32_t countInPack = 0;

    int32_t CountAvailable() const;
    void AddChests(int32_t count) const;
    std::string AnalyticsName() const;
};
