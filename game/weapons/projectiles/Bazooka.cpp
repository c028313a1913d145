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
    const size_t index = static_cast<size_t>(WeaponLevel() - 1);
    if (index < levelSettings.size()) {
        effectType = levelSettings[index].explosionEffect;
    }
}

void Bazooka::ExplosionActions() {
    if (::WeaponDamage* const damage = WeaponDamage()) {
        damage->Explode(true, true);
        PlayEffectHere(effectType);
    }
}
