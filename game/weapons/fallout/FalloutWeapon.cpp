/*
 * Helpers for weapons that spread others along the ground or come to rest on it.
 */
#include "FalloutWeapon.h"

void FalloutWeapon::LayRow(int count, float distance) {
    // Starting at 1 leaves the middle free. A count of 7 lays three to each side, as the division
    // drops the odd one.
    for (int i = 1; i <= count / 2; ++i) {
        const Vector3 aside(static_cast<float>(i) * distance, 0, 0);
        CreateWeaponOnTerrain(CollidePosition + aside);
        CreateWeaponOnTerrain(CollidePosition - aside);
    }
}

void FalloutWeapon::DropToGround(WeaponEffectType effect) {
    constexpr float FAR = 20'000;
    if (const std::optional<Vector3> ground = GetCollidePosition(CollideObjectType::All, FAR, -90)) {
        SetPosition(*ground);
        // Moved along, so that a LayRow after this is centred on the new place.
        CollidePosition = *ground;
    }
    PlayEffectHere(effect);
}
