/*
 * Adds a hard camera shake to the ordinary collision when a tank is involved.
 */
#include "JackhammerEmpty.h"

#include "WeaponCamera.h"

COMPONENT(JackhammerEmpty);

void JackhammerEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    if (collision.Tank) {
        ShakeCamera(CameraShakeType::HardShake);
    }
}
