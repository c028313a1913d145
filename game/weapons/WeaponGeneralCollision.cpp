/*
 * Bursts on a hit once the base class has had its turn: Bounces bursts and flies on, Physic bursts
 * only on a tank, and the other action types burst and end.
 */
#include "WeaponGeneralCollision.h"

COMPONENT(WeaponGeneralCollision);

void WeaponGeneralCollision::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    const bool endsHere = actionType != WeaponActionType::Bounces;
    if (actionType != WeaponActionType::Physic) {
        if (endsHere) {
            IsDisablePhysic = true;
            // Cleared before Burst, so that effects which the burst starts are not wiped out with
            // the old ones.
            if (WeaponEffect()) {
                WeaponEffect()->ClearEffects();
            }
        }
        Burst(collision);
        if (endsHere) {
            SetIsNeedDestroy(true);
        }
    } else if (collision.Type == CollideObjectType::Tank) {
        Burst(collision);
        SetIsNeedDestroy(true);
    }
    if (WeaponEffect()) {
        CreateWeaponOnTerrain(CollidePosition);
        PlayEffectHere(WeaponEffectType::OnHit);
    }
}
