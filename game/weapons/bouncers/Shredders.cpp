#include "Shredders.h"

#include "IBattleCamera.h"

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
    if (collision.Type == CollideObjectType::Tank && !IsNeedDestroy()) {
        DestroyTerrainActivity();
    }
}

void SillyBalls::DestroyTerrainActivity() {
    IncreaseDecreaseTerrain();
    ExplosionActions();
    SetIsNeedDestroy(true);
}

void SillyBalls::Relaunch() {
    ReflectOffGround(bounceDamping, 0);
    ShakeCamera(CameraShakeType::EasyShake);
}
