#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "WeaponOnTerrainInfo.h"
#include "WeaponType.h"

// Burning and frozen ground are of one kind in the tables; only their weapons tell them apart.
inline WeaponOnTerrainType KindOf(WeaponOnTerrainType kind, WeaponType weapon) {
    return kind != WeaponOnTerrainType::IceAndFlame ? kind
           : weapon == WeaponType::IceOnTerrain     ? WeaponOnTerrainType::Ice
                                                    : WeaponOnTerrainType::Flame;
}

// Which lingering effects lie where, free of any scene: for each kind a row with a place for every point of the
// ground. Many places share one effect, which holds for so many rounds from the one it was laid in.
class EffectTables {
public:
    using Effect = std::shared_ptr<WeaponOnTerrainInfo>;

    // Burning and frozen ground share a row, so that the later one wins.
    static constexpr std::array KINDS{WeaponOnTerrainType::Acid, WeaponOnTerrainType::Radiation,
                                      WeaponOnTerrainType::Smoke, WeaponOnTerrainType::RepairZone,
                                      WeaponOnTerrainType::IceAndFlame};

    explicit EffectTables(int pointCount = 0);

    int PointCount() const { return pointCount; }
    // Takes the place of its own kind, and wipes the others that are named.
    void Lay(int point, const Effect& effect, const std::vector<WeaponOnTerrainType>& wipedKinds);
    void EndRound(int round);
    // At once. What of its kind lies below it comes up again.
    void End(const Effect& effect);
    // From the first point up to, but without, the last one.
    std::span<const Effect> Between(WeaponOnTerrainType kind, int first, int last) const;

private:
    static constexpr int FIRST_POINT = 2;
    struct Laid {
        int point;  // in its middle
        Effect effect;
    };

    std::vector<Effect>& RowOf(WeaponOnTerrainType kind) { return rows.at(static_cast<size_t>(kind)); }

    int pointCount;
    // Also for kinds that nobody asks for: content may name them.
    std::array<std::vector<Effect>, static_cast<size_t>(WeaponOnTerrainType::IceAndFlame) + 1> rows;
    std::vector<Laid> laid;  // the latest last
};
