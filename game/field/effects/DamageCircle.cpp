/*
 * Puts a ring at the position of a blow, below the current terrain, if the debug settings ask for
 * it, and destroys it after their delay.
 */
#include "DamageCircle.h"

#include "DamageInfo.h"
#include "DebugManager.h"
#include "SizeHelper.h"
#include "TerrainBase.h"
#include "TerrainManager.h"

COMPONENT(DamageCircle);

void DamageCircle::DrawDamageCircle(const DamageInfo& blow) {
    const DebugManager* const settings = DebugManager::InstanceIfExist();
    TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (!settings || !settings->isEnableVisualDamage || !terrain) {
        return;
    }
    SceneObject* const object = Clone(settings->damageCircleTemplate.Get(), &terrain->GetTransform(), &blow.position);
    if (DamageCircle* const circle = object ? object->Get<DamageCircle>() : nullptr) {
        // Set before UpdateMesh, so that the ring is built for this blow and not with the
        // template's radius.
        circle->bigRadius = blow.radius / SizeHelper::HeightFactor();
        circle->UpdateMesh();
        Destroy(object, settings->destroyDelay);
    }
}
