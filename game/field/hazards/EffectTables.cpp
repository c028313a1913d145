#include "EffectTables.h"

#include <algorithm>

EffectTables::EffectTables(int pointCount) : pointCount(pointCount) {
    rows.fill(std::vector<Effect>(static_cast<size_t>(pointCount)));
}

void EffectTables::Lay(int point, const Effect& effect, const std::vector<WeaponOnTerrainType>& wipedKinds) {
    const int last = std::min(point + effect->indexLength, pointCount - 1);
    for (int i = std::max(point - effect->indexLength, FIRST_POINT); i <= last; ++i) {
        for (const WeaponOnTerrainType kind : wipedKinds) {
            RowOf(kind)[static_cast<size_t>(i)] = nullptr;
        }
        RowOf(effect->weaponOnTerrainType)[static_cast<size_t>(i)] = effect;
    }
}

void EffectTables::EndRound(int round) {
    for (std::vector<Effect>& row : rows) {
        for (Effect& effect : row) {
            if (effect && round - effect->startRound >= effect->roundsCount) {
                effect = nullptr;
            }
        }
    }
}

std::span<const EffectTables::Effect> EffectTables::Between(WeaponOnTerrainType kind, int first, int last) const {
    const int begin = std::clamp(first, 0, pointCount);
    const int end = std::clamp(last, begin, pointCount);
    return std::span(rows[static_cast<size_t>(kind)])
        .subspan(static_cast<size_t>(begin), static_cast<size_t>(end - begin));
}
