/*
 * Bounces the marker until its bounces are used up, even when it falls straight, and lets the
 * camera follow bomb number 1.
 */
#include "SovietBomb.h"

COMPONENT(SovietBomb);
COMPONENT(SovietBombEmpty);

void SovietBomb::BounceActivity() {
    if (HasBouncesLeft()) {
        ReflectOffGround(bounceDamping, ABOVE_TANKS);
        ++currentBounce;
    } else {
        AirStrikeActivity();
    }
}

void SovietBombEmpty::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    mustNotCameraFollow = mustNotCameraFollow && DivideNumber != 1;
}
