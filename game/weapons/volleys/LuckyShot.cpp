/*
 * Draws one weapon type on waking and takes its name, type and children from that draw, so Awake
 * has to run before the others are asked.
 */
#include "LuckyShot.h"

#include "CharacterManager.h"
#include "WeaponLevels.h"
#include "WeaponType.h"

COMPONENT(LuckyShot);

void LuckyShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(possibleWeapons);
}

void LuckyShot::Awake() {
    const int index = Level().MatchRandom().Range(0, static_cast<int>(possibleWeapons.size()));
    // The draw before this takes a number from the match's random generator even when the list is
    // empty; BigShot stands in then, and the number isn't used.
    currentWeaponType = possibleWeapons.empty() ? WeaponType::BigShot : possibleWeapons[static_cast<size_t>(index)];
    weaponName = Drawn() ? Drawn()->WeaponName() : "";
}

WeaponGeneral* LuckyShot::Drawn() const {
    const SceneObject* const weapon = CharacterManager::Instance()->WeaponByType(currentWeaponType);
    return weapon ? weapon->Get<WeaponGeneral>() : nullptr;
}

// One of the drawn weapon for each entry.
void LuckyShot::TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) {
    WeaponGeneral::TakeSpawnObjects(std::vector(spawnObjects.size(), WeaponSpawnObjects{Drawn(), 1}));
}
