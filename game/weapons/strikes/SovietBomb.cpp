#include "SovietBomb.h"

COMPONENT(SovietBomb);
COMPONENT(SovietBombEmpty);

void SovietBomb::BounceActivity() {
    if (HasBouncesLeft()) {
        constexpr float ABOVE = 700;
        ReflectOffGround(bounceDamping, ABOVE);
        ++currentBounce;
    } else {
        AirStrikeActivity();
    }
}

void SovietBombEmpty::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    mustNotCameraFollow = mustNotCameraFollow && DivideNumber != 1;
}
