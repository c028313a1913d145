#pragma once

#include "Mark.h"
#include "WeaponGeneralCollision.h"

// A marker that bounces off any ground like a ball.
class SovietBomb : public Mark {
protected:
    void BounceActivity() override;
};

// The camera falls with the first one.
class SovietBombEmpty : public WeaponGeneralCollision {
protected:
    void StartMovingAction() override;
};
