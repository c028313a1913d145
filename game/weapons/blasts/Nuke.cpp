/*
 * Changes the terrain and explodes on impact, then drops to the ground, lays a row there and
 * lingers for two seconds.
 */
#include "Nuke.h"

#include "AudioManager.h"

COMPONENT(Nuke);

void Nuke::Describe(Fields& fields) {
    HeavyBlast::Describe(fields);
    FIELDS(firstLevelEffect, thirdLevelEffect, thirdLevelTerrainDestroyRadius, radiationOnTerraiCount,
           distanceBetweenRadiation);
}

void Nuke::WeaponLevelActivity() {
    constexpr int FIRST_LARGE_LEVEL = 4;
    HeavyBlast::WeaponLevelActivity();
    const bool isLarge = WeaponLevel() >= FIRST_LARGE_LEVEL;
    // Level 3 still keeps its radius and the first effect; level 4 is the first to switch both.
    terrainDestroyRadius = isLarge ? thirdLevelTerrainDestroyRadius : terrainDestroyRadius;
    effectTypeOnExplosion = isLarge ? thirdLevelEffect : firstLevelEffect;
}

// It deserves its own words each time.
void Nuke::PlayAnnouncerAudio() {
    const ::WeaponSound* const sound = WeaponSound();
    // Speaks only for a weapon fired by the player's own tank, and only when a key is set.
    if (sound && IsWeaponFromTank && TankOwner == Level().PlayerTank() && !sound->announcerKey.empty()) {
        AudioManager::Instance()->PlaySingleAudioWithKey(sound->announcerKey);
    }
}

void Nuke::CollisionActivity(const CollisionInfo&) {
    constexpr float TIME_TO_WATCH = 2;
    IncreaseDecreaseTerrain();
    ExplosionActions();
    DropToGround(effectTypeOnExplosion);
    // DropToGround may have moved CollidePosition, so the row comes after it to start from the
    // ground.
    LayRow(CollidePosition, radiationOnTerraiCount, distanceBetweenRadiation);
    IsDisablePhysic = true;
    EndAfter(TIME_TO_WATCH);
}
