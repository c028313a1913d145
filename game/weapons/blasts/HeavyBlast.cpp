/*
 * Moves the weapon and CollidePosition together, so that later steps start from the ground.
 */
#include "HeavyBlast.h"

void HeavyBlast::DropToGround(WeaponEffectType effect) {
    if (const std::optional<Vector3> ground = GetCollidePosition(CollideObjectType::All, FAR, -90)) {
        SetPosition(*ground);
        CollidePosition = *ground;
    }
    PlayEffectHere(effect);
}
