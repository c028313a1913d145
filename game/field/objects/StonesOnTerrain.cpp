/*
 * Creates loose stones under the terrain's stonesRoot and keeps them in two lists, stonesOnScene
 * for those that stay and temporaryStones for the others. Falling earth and SpawnStones both end
 * in AddStone, which sets the stone's flag and picks the matching list. Update clears both lists
 * of stones that are gone or have dropped too low, and ExplodeStones pushes each list with its own
 * multiples.
 */
#include "StonesOnTerrain.h"

#include "ArrayExtention.h"
#include "Body.h"
#include "DestroyTerrainEffect.h"
#include "Stone.h"
#include "TerrainBase.h"

COMPONENT(StonesOnTerrain);

void StoneSpawnInfo::Describe(Fields& fields) { FIELDS(DecalType, StoneCount); }

void StonesOnTerrain::Describe(Fields& fields) {
    FIELDS(stones, stonesCountOnStart, stoneDecalTypeInfo, startStoneExplosionRadiusMultiple,
           startStoneExplosionForceMultiple, spawnStoneExplosionRadiusMultiple, spawnStoneExplosionForceMultiple);
}

void StonesOnTerrain::OnEnable() {
    Listen(DestroyTerrainEffect::OnEarthFall, &StonesOnTerrain::DestroyTerrainEffect_OnEarthFall);
}

void StonesOnTerrain::Update() {
    for (std::vector<Ref<Stone>>* list : {&stonesOnScene, &temporaryStones}) {
        std::erase_if(*list, [](const Ref<Stone>& stone) {
            // The height is local to the parent, so zero is the level of stonesRoot. Entries whose
            // stone has been destroyed elsewhere, as by bursting, leave the list here too.
            if (stone && stone->GetTransform().LocalPosition().y < 0) {
                Destroy(&stone->Owner());
                return true;
            }
            return !stone;
        });
    }
}

// The earth that has lost its ground comes down as a heap of stones.
void StonesOnTerrain::DestroyTerrainEffect_OnEarthFall(const DestroyTerrainEffect& earth) {
    // The event must bring at least one touched point, as front and back have no meaning on an
    // empty list.
    const Vector2 first = earth.touchedTerrainPoints.front();
    const Vector2 last = earth.touchedTerrainPoints.back();
    const float cell = earth.cellSize * earth.cellScale;
    // The loops count a fraction as a full column or row. With 20 points, a cellSize of 10 and a
    // cellScale of 2, a cell is 20 wide and there are 20 / 4 = 5 columns; heights of 150 and 100
    // give 2.5, which makes 3 rows.
    const float columns = static_cast<float>(earth.touchedTerrainPoints.size()) / (2 * earth.cellScale);
    const float rows = (first.y - last.y) / cell;
    for (int column = 0; static_cast<float>(column) < columns; ++column) {
        for (int row = 0; static_cast<float>(row) < rows; ++row) {
            // The half puts each stone in the middle of its cell: from 100 with cells of 20, the
            // columns lie at 110, 130 and so on.
            const Vector2 place(first.x + cell * (static_cast<float>(column) + 0.5f),
                                last.y + cell * (static_cast<float>(row) + 0.5f));
            AddStone(WithZ(place), earth.cellScale, stonesCountOnStart >= static_cast<int>(stonesOnScene.size()));
        }
    }
}

int StonesOnTerrain::StoneCountByType(DecalType type) const {
    const auto info =
        std::ranges::find_if(stoneDecalTypeInfo, [&](const StoneSpawnInfo& entry) { return entry.DecalType == type; });
    // A mark that is not in the table leaves no stones.
    return info == stoneDecalTypeInfo.end() ? 0 : info->StoneCount;
}

void StonesOnTerrain::SpawnStones(const Vector3& position, DecalType decalType, bool startSpawn) {
    constexpr Vector3 ABOVE_GROUND(0, 100, 0);
    constexpr float SPREAD = 200;
    const TerrainBase& terrain = *Ref(Get<TerrainBase>());
    const Ground& ground = terrain.GetGround();
    const int count = startSpawn ? stonesCountOnStart : StoneCountByType(decalType);
    // Taken once before the loop, since AddStone lengthens stonesOnScene. With 10 at the start, 7
    // left and a crater worth 5, 3 are missing: the first 3 stones stay and the other 2 are
    // temporary. At the start the number equals count, so all of them stay.
    const int missing = stonesCountOnStart - (startSpawn ? 0 : static_cast<int>(stonesOnScene.size()));
    for (int i = 0; i < count; ++i) {
        if (i < missing) {
            // These land anywhere on the ground and not at the crater; the outermost surface
            // points are left out.
            const Vector2 place = ground.SurfacePoint(Random::Range(2, ground.SurfaceCount() - 2));
            AddStone(WithZ(place) + ABOVE_GROUND, Random::Range(4.0f, 5.0f), true);
        } else {
            const Vector3 away(Random::Range(-SPREAD, SPREAD), Random::Range(0.0f, SPREAD), 0);
            // The crater's position is converted into the space of stonesRoot, because AddStone
            // sets local positions. The surface points above are used as local ones directly.
            AddStone(terrain.stonesRoot->ToLocal(position + away), Random::Range(3.0f, 3.5f), false);
        }
    }
}

void StonesOnTerrain::AddStone(const Vector3& position, float scale, bool stays) {
    Stone* const stone = Clone(RandomObject(stones), Get<TerrainBase>()->stonesRoot);
    // Without a clone there is nothing to set up, and neither list gets an entry.
    if (!stone) {
        return;
    }
    stone->GetTransform().SetLocalPosition(position);
    stone->GetTransform().SetLocalScale(Vector3(scale));
    stone->GetTransform().SetLocalAngle(Random::Range(0.0f, 360.0f));
    // The flag and the list must agree: Stone reads the flag to decide about bursting, while
    // ExplodeStones goes by the list.
    stone->IsStartStone = stays;
    (stays ? stonesOnScene : temporaryStones).push_back(stone);
}

void StonesOnTerrain::ExplodeStones(const DamageInfo& blow) {
    const auto throwStones = [&](const std::vector<Ref<Stone>>& list, float radiusMultiple, float forceMultiple) {
        // The force is the same at every distance within reach. A terrainDestroyRadius of 100, a
        // force of 5 and a multiple of 10 give 2 * 100 * 5 * 10 / 10 = 1000.
        const float force = 2 * blow.terrainDestroyRadius * blow.force * forceMultiple / 10;
        for (const Ref<Stone>& stone : list) {
            Body* const body = stone ? stone->Get<Body>() : nullptr;
            const Vector2 way = body ? XY(stone->Position() - blow.position) : Vector2(0);
            if (body && !std::exchange(stone->WasForced, true) && Length(way) < radiusMultiple * blow.radius) {
                body->AddForce(Normalized(way) * force);
            }
        }
    };
    // With the default multiples and a blow radius of 50, staying stones are reached up to 500
    // away, temporary ones only up to 50.
    throwStones(stonesOnScene, startStoneExplosionRadiusMultiple, startStoneExplosionForceMultiple);
    throwStones(temporaryStones, spawnStoneExplosionRadiusMultiple, spawnStoneExplosionForceMultiple);
}
