#include "WeaponPost.h"

#include "TerrainManager.h"

void WeaponPost::RemoveWeapon(const WeaponGeneral& weapon) {
    std::erase_if(activeWeapons, [&](const Ref<WeaponGeneral>& entry) { return !entry || entry == &weapon; });
    if (activeWeapons.empty()) {
        Destroy(&Owner());
    }
}

int WeaponPost::IndexBeside(const WeaponGeneral& weapon, int points) {
    constexpr int FROM_END = 5;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    return std::clamp(terrain.GetRoutIndex(weapon.Position()) + points, FROM_END,
                      terrain.GetGround().SurfaceCount() - FROM_END);
}

WeaponPost* WeaponPost::SetUpPost(const WeaponPost* original, const WeaponGeneral& weapon, int surfacePoint) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const Vector3 place = WithZ(terrain.SurfacePoint(surfacePoint), weapon.Position().z);
    return Clone(original, &terrain.GetTransform(), &place);
}
