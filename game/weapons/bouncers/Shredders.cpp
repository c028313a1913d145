/*
 * Two weapons that leave the ground like balls and shake the camera at each bounce. Shredders ends
 * in a crater, a blast and an emission; SillyBalls just blows up, at a tank even with bounces
 * left.
 */
#include "Shredders.h"

#include "WeaponCamera.h"

COMPONENT(Shredders);
COMPONENT(SillyBalls);

void Shredders::DivideExplosionActivity() {
    Bounce::DivideExplosionActivity();
    IncreaseDecreaseTerrain();
    ExplosionActions();
    if (!Emission()) {
        SetIsNeedDestroy(true);
    }
}

void Shredders::Relaunch() {
    ReflectOffGround(bounceDamping, 0);
    ShakeCamera(CameraShakeType::EasyShake);
}

void SillyBalls::HandleCollision(const CollisionInfo& collision) {
    Bounce::HandleCollision(collision);
    // The base may have ended it at this very contact; the second test keeps it from blowing up
    // twice.
    if (collision.Type == CollideObjectType::Tank && !IsNeedDestroy()) {
        BlowUp();
    }
}

void SillyBalls::Relaunch() {
    ReflectOffGround(bounceDamping, 0);
    ShakeCamera(CameraShakeType::EasyShake);
}
