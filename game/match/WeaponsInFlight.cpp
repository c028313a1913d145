/*
 * Moves the weapons of a shot and removes those that have ended or left the field. UpdateWeapon
 * steps the ones already flying before RebuildWeapons adds those made meanwhile, and
 * EndStuckWeapons empties both lists.
 */
#include "WeaponsInFlight.h"

#include "EnumNames.h"
#include "Log.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

static bool IsOnField(const WeaponGeneral& weapon) {
    constexpr float BEYOND_BORDER = 300;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    const Vector3 position = weapon.Position();
    // With a right border of 1000, a weapon may go as far as 1300; up and down there is no such
    // margin. Without a terrain, nothing counts as on the field.
    return terrain && position.x > terrain->leftWeaponBorder - BEYOND_BORDER &&
           position.x < terrain->rightWeaponBorder + BEYOND_BORDER && position.y > terrain->downBorder &&
           position.y < terrain->upBorder;
}

void WeaponsInFlight::UpdateWeapon(float deltaTime) {
    // Runs backwards, so that erasing an entry doesn't move those still to be visited.
    for (size_t i = weapons.size(); i-- > 0;) {
        const Ref<WeaponGeneral> weapon = weapons[i];
        if (weapon) {
            weapon->UpdateWeapon(deltaTime);
        }
        // Tested again, since the step itself may have destroyed the weapon.
        if (weapon && IsOnField(*weapon) && !weapon->IsNeedDestroy()) {
            continue;
        }
        if (weapon) {
            weapon->SetIsNeedDestroy(true);
            Destroy(&weapon->Owner());
        }
        weapons.erase(weapons.begin() + static_cast<std::ptrdiff_t>(i));
    }
    RebuildWeapons();
}

void WeaponsInFlight::RebuildWeapons() {
    while (!weaponsAddQueue.empty()) {
        weapons.push_back(weaponsAddQueue.back());
        weaponsAddQueue.pop_back();
    }
}

void WeaponsInFlight::EndStuckWeapons(float seconds) {
    // The list is emptied first, so nothing that happens during the loop can change what it walks
    // over.
    for (WeaponGeneral* weapon : std::exchange(weapons, {})) {
        if (weapon) {
            Log::Error("{} (type {}) didn't end in {:.0f} s and was taken out of the match", weapon->Type().name,
                       EnumToText(weapon->weaponType), seconds);
            weapon->SetIsNeedDestroy(true);
            Destroy(&weapon->Owner());
        }
    }
    for (WeaponGeneral* child : std::exchange(weaponsAddQueue, {})) {
        if (child) {
            Destroy(&child->Owner());
        }
    }
}
