/*
 * Keeps a row of ground points for each kind of effect, where neighbouring places share one
 * record. Lay fills the places within reach and notes the effect in a list ordered by time; End
 * uses that list to find what comes up again where an effect is taken away. EndRound drops what is
 * over from both.
 */
#include "EffectTables.h"

#include <algorithm>

EffectTables::EffectTables(int pointCount) : pointCount(pointCount) {
    rows.fill(std::vector<Effect>(static_cast<size_t>(pointCount)));
}

void EffectTables::Lay(int point, const Effect& effect, const std::vector<WeaponOnTerrainType>& wipedKinds) {
    laid.push_back({point, effect});
    // Laid at point 10 with an indexLength of 3, it fills 7 to 13, cut off at the edges of the
    // ground.
    const int last = std::min(point + effect->indexLength, pointCount - 1);
    for (int i = std::max(point - effect->indexLength, FIRST_POINT); i <= last; ++i) {
        // Wiping comes first, since the wiped kinds may include the effect's own and would clear
        // what was just laid.
        for (const WeaponOnTerrainType kind : wipedKinds) {
            RowOf(kind)[static_cast<size_t>(i)] = nullptr;
        }
        RowOf(effect->weaponOnTerrainType)[static_cast<size_t>(i)] = effect;
    }
}

void EffectTables::EndRound(int round) {
    const auto isOver = [round](const WeaponOnTerrainInfo& effect) {
        return round - effect.startRound >= effect.roundsCount;
    };
    std::erase_if(laid, [&](const Laid& each) { return isOver(*each.effect); });
    for (std::vector<Effect>& row : rows) {
        for (Effect& effect : row) {
            if (effect && isOver(*effect)) {
                effect = nullptr;
            }
        }
    }
}

void EffectTables::End(const Effect& effect) {
    // Taken off the list first, or the search below could find the ended effect itself.
    std::erase_if(laid, [&](const Laid& each) { return each.effect == effect; });
    std::vector<Effect>& row = RowOf(effect->weaponOnTerrainType);
    for (int i = 0; i < pointCount; ++i) {
        Effect& place = row[static_cast<size_t>(i)];
        if (place != effect) {
            continue;
        }
        const auto below = std::find_if(laid.rbegin(), laid.rend(), [&](const Laid& other) {
            return other.effect->weaponOnTerrainType == effect->weaponOnTerrainType &&
                   std::abs(other.point - i) <= other.effect->indexLength;
        });
        place = below == laid.rend() ? nullptr : below->effect;
    }
}

std::span<const EffectTables::Effect> EffectTables::Between(WeaponOnTerrainType kind, int first, int last) const {
    const int begin = std::clamp(first, 0, pointCount);
    // Never below begin, so a reversed or outlying range gives an empty span.
    const int end = std::clamp(last, begin, pointCount);
    return std::span(rows[static_cast<size_t>(kind)])
        .subspan(static_cast<size_t>(begin), static_cast<size_t>(end - begin));
}
