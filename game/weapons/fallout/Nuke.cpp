/*
 * Two weapons that handle a collision entirely by themselves, without the base class, and then
 * switch their physics off. One changes the terrain, explodes, drops to the ground, lays a row of
 * weapons and stays for two more seconds. The other can raise the ground, fires a burst, and is
 * destroyed at once only if it has no emission. Both choose the effect shown on the ground in
 * WeaponLevelActivity.
 */
#include "Nuke.h"

#include "AudioManager.h"
#include "Emission.h"
#include "Scheduler.h"
#include "TerrainManager.h"

COMPONENT(Nuke);
COMPONENT(AcidVolcano);

void Nuke::Describe(Fields& fields) {
    FalloutWeapon::Describe(fields);
    FIELDS(firstLevelEffect, thirdLevelEffect, thirdLevelTerrainDestroyRadius, radiationOnTerraiCount,
           distanceBetweenRadiation);
}

void Nuke::WeaponLevelActivity() {
    constexpr int FIRST_LARGE_LEVEL = 4;
    FalloutWeapon::WeaponLevelActivity();
    const bool isLarge = WeaponLevel() >= FIRST_LARGE_LEVEL;
    terrainDestroyRadius = isLarge ? thirdLevelTerrainDestroyRadius : terrainDestroyRadius;
    effectTypeOnExplosion = isLarge ? thirdLevelEffect : firstLevelEffect;
}

// It deserves its own words each time.
void Nuke::PlayAnnouncerAudio() {
    const ::WeaponSound* const sound = WeaponSound();
    // Announced only when the player's own tank fired it, and only if the sound has a key.
    if (sound && IsWeaponFromTank && TankOwner == Level().PlayerTank() && !sound->announcerKey.empty()) {
        AudioManager::Instance()->PlaySingleAudioWithKey(sound->announcerKey);
    }
}

void Nuke::CollisionActivity(const CollisionInfo&) {
    constexpr float TIME_TO_WATCH = 2;
    // The terrain changes before DropToGround looks for the ground, so the effect and the row,
    // which starts from the CollidePosition found there, fit the new surface.
    IncreaseDecreaseTerrain();
    ExplosionActions();
    DropToGround(effectTypeOnExplosion);
    LayRow(radiationOnTerraiCount, distanceBetweenRadiation);
    IsDisablePhysic = true;
    Scheduler::CallMethodWithDelay(
        this, [this] { SetIsNeedDestroy(true); }, TIME_TO_WATCH);
}

void AcidVolcano::Describe(Fields& fields) {
    FalloutWeapon::Describe(fields);
    FIELDS(levelSettings);
}

void AcidVolcano::WeaponLevelActivity() {
    FalloutWeapon::WeaponLevelActivity();
    // The place in the list decides, not the entry's level field. A level outside the list keeps
    // the present effect.
    const size_t index = static_cast<size_t>(WeaponLevel()) - 1;
    effectType = index < levelSettings.size() ? levelSettings[index].effectType : effectType;
}

void AcidVolcano::CollisionActivity(const CollisionInfo&) {
    // A zero vector counts as no recorded hit; the weapon's own position then keeps the mountain
    // from rising at the origin.
    CollidePosition = CollidePosition == Vector3(0.0f) ? Position() : CollidePosition;
    // A negative radius means raising: -3 raises the terrain with a radius of 3.
    if (terrainDestroyRadius < 0) {
        TerrainManager::Instance()->IncreaseTerrain(CollidePosition, -terrainDestroyRadius);
    }
    ExplosionActions();
    BurstFireActivity();
    DropToGround(effectType);
    IsDisablePhysic = true;
    if (!Emission()) {
        SetIsNeedDestroy(true);
    }
}
