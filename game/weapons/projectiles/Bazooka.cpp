/*
 * Picks an explosion effect by weapon level and plays it together with the damage.
 */
#include "Bazooka.h"

#include "WeaponDamage.h"

COMPONENT(Bazooka);

void Bazooka::LevelSettings::Describe(Fields& fields) { FIELDS(level, explosionEffect); }

void Bazooka::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(levelSettings);
}

void Bazooka::WeaponLevelActivity() {
    WeaponGeneralCollision::WeaponLevelActivity();
    // Without an entry for this level the effect stays as it was, OnExplosion by default.
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        effectType = own->explosionEffect;
    }
}

void Bazooka::ExplosionActions() {
    // The leading colons name the type, which the method of the same name hides here.
    if (::WeaponDamage* const damage = WeaponDamage()) {
        damage->Explode(true, true);
        PlayEffectHere(effectType);
    }
}
