#pragma once

#include "WeaponGeneral.h"

// Flies as its reflection in the ground would: down first, through whatever is there, and up again. It explodes where
// it comes out.
class YinYangDown : public WeaponGeneral {
public:
    void StartCollision(const CollisionInfo&) override {}
    void EndCollision(const CollisionInfo& collision) override;

protected:
    void StartMovingAction() override;
};
