#include "StonesOnTerrain.h"

#include "ArrayExtention.h"
#include "Body.h"
#include "DestroyTerrainEffect.h"
#include "Stone.h"
#include "TerrainBase.h"

COMPONENT(StonesOnTerrain);

void StonesOnTerrain::Describe(Fields& fields) {
    FIELDS(stones, stonesCountOnStart, startStoneExplosionRadiusMultiple, startStoneExplosionForceMultiple,
           spawnStoneExplosionRadiusMultiple, spawnStoneExplosionForceMultiple);
}

void StonesOnTerrain::OnEnable() {
    Listen(DestroyTerrainEffect::OnEarthFall, &StonesOnTerrain::DestroyTerrainEffect_OnEarthFall);
}

void StonesOnTerrain::Update() {
    for (std::vector<Ref<Stone>>* list : {&stonesOnScene, &temporaryStones}) {
        std::erase_if(*list, [](const Ref<Stone>& stone) {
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
    const Vector2 first = earth.touchedTerrainPoints.front();
    const Vector2 last = earth.touchedTerrainPoints.back();
    const float cell = earth.cellSize * earth.cellScale;
    const float columns = static_cast<float>(earth.touchedTerrainPoints.size()) / (2 * earth.cellScale);
    const float rows = (first.y - last.y) / cell;
    for (int column = 0; static_cast<float>(column) < columns; ++column) {
        for (int row = 0; static_cast<float>(row) < rows; ++row) {
            const Vector2 place(first.x + cell * (static_cast<float>(column) + 0.5f),
                                last.y + cell * (static_cast<float>(row) + 0.5f));
            AddStone(WithZ(place), earth.cellScale);
        }
    }
}

void StonesOnTerrain::AddStone(const Vector3& position, float scale) {
    Stone* const stone = Clone(RandomObject(stones), Get<TerrainBase>()->stonesRoot);
    if (!stone) {
        return;
    }
    stone->GetTransform().SetLocalPosition(position);
    stone->GetTransform().SetLocalScale(Vector3(scale));
    stone->GetTransform().SetLocalAngle(Random::Range(0.0f, 360.0f));
    stone->IsStartStone = stonesCountOnStart >= static_cast<int>(stonesOnScene.size());
    (stone->IsStartStone ? stonesOnScene : temporaryStones).push_back(stone);
}

void StonesOnTerrain::ExplodeStones(const DamageInfo& blow) {
    const auto throwStones = [&](const std::vector<Ref<Stone>>& list, float radiusMultiple, float forceMultiple) {
        const float force = 2 * blow.terrainDestroyRadius * blow.force * forceMultiple / 10;
        for (const Ref<Stone>& stone : list) {
            Body* const body = stone ? stone->Get<Body>() : nullptr;
            const Vector2 way = body ? XY(stone->Position() - blow.position) : Vector2(0);
            if (body && !std::exchange(stone->WasForced, true) && Length(way) < radiusMultiple * blow.radius) {
                body->AddForce(Normalized(way) * force);
            }
        }
    };
    throwStones(stonesOnScene, startStoneExplosionRadiusMultiple, startStoneExplosionForceMultiple);
    throwStones(temporaryStones, spawnStoneExplosionRadiusMultiple, spawnStoneExplosionForceMultiple);
}
