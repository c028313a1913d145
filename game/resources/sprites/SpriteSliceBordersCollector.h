#pragma once

#include "AssetSingleton.h"
#include "SpriteSliceBorders.h"

// Borders that designers set apart from the drawings, by collection and sprite: "kit+panel-popup".
class SpriteSliceBordersCollector : public AssetSingleton<SpriteSliceBordersCollector> {
public:
    void Describe(Fields& fields) { FIELDS(borders); }

    std::map<std::string, SpriteSliceBorders> borders;

    // Halves for an unknown sprite.
    SpriteSliceBorders GetBordersForID(const std::string& strID) const {
        const auto known = borders.find(strID);
        return known == borders.end() ? SpriteSliceBorders() : known->second;
    }
};
