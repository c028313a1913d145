/*
 * Sets a post on a surface point, at the weapon's depth, and destroys it when its last weapon
 * goes.
 */
#include "WeaponPost.h"

#include "TerrainManager.h"

void WeaponPost::RemoveWeapon(const WeaponGeneral& weapon) {
    // Entries whose weapon no longer exists go too, so they cannot keep the post standing.
    std::erase_if(activeWeapons, [&](const Ref<WeaponGeneral>& entry) { return !entry || entry == &weapon; });
    if (activeWeapons.empty()) {
        Destroy(&Owner());
    }
}

WeaponPost* WeaponPost::SetUpPost(const WeaponPost* original, const WeaponGeneral& weapon, int surfacePoint) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const Vector3 place = WithZ(terrain.SurfacePoint(surfacePoint), weapon.Position().z);
    return Clone(original, &terrain.GetTransform(), &place);
}
