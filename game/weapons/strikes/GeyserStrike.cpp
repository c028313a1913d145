/*
 * Places the strike's weapons along the ground by surface point index, so the row follows slopes.
 * Settling schedules the drop, which asks for one place per weapon and passes over those beyond
 * the ends. The repair kind skips the flight and settles at once on its owner.
 */
#include "GeyserStrike.h"

#include "LevelBands.h"
#include "Tank.h"
#include "TerrainManager.h"

COMPONENT(GeyserStrike);
COMPONENT(RepairZone);

void GeyserStrike::Describe(Fields& fields) {
    Mark::Describe(fields);
    FIELDS(indexMultiplier, indexMultiplierSecondLevel, indexMultiplierFourthLevel);
}

void GeyserStrike::WeaponLevelActivity() {
    Mark::WeaponLevelActivity();
    LevelBands<int>{indexMultiplier, indexMultiplierSecondLevel, indexMultiplierFourthLevel}.Apply(WeaponLevel(),
                                                                                                   indexMultiplier);
}

void GeyserStrike::AirStrikeActivity() {
    PlayMarkWeaponSound();
    Settle();
}

void GeyserStrike::LetFall() {
    constexpr float ASIDE = 5;
    for (int number = 1; number <= fallItemCount; ++number) {
        if (const std::optional<Vector3> place = PlaceInRow(number)) {
            LetOut(number, *place + Vector3(ASIDE, spawnOffsetY, 0));
        }
    }
}

std::optional<Vector3> GeyserStrike::PlaceInRow(int number) const {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    // Steps are counted from the middle one: with five weapons and a multiplier of 20, numbers 1
    // to 5 lie at -40, -20, 0, 20 and 40 points from the marker.
    const int point = terrain.GetRoutIndex(Position()) + indexMultiplier * (number - 1 - fallItemCount / 2);
    if (point <= 1 || point >= terrain.GetGround().SurfaceCount()) {
        return std::nullopt;
    }
    return WithZ(terrain.SurfacePoint(point), Position().z);
}

WeaponGeneral* GeyserStrike::LetOut(int number, Vector3 position) {
    WeaponGeneral* const weapon = CreateChild(fallWeaponTemplate, position, number);
    if (weapon) {
        weapon->ParentWeapon = nullptr;
        weapon->ChangeMoveParametrs(velocityAngleForEmitedObject, 0, velocityRatioForEmitedObject, 0);
    }
    return weapon;
}

void RepairZone::StartMovingAction() {
    GeyserStrike::StartMovingAction();
    IsDisablePhysic = true;
    // Comes before the strike, as the row is later laid out around Position().
    SetPosition(TankOwner->Position());
    AirStrikeActivity();
    PlayEffectHere(WeaponEffectType::AdditionalEffect);
}
