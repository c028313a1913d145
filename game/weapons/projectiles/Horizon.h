#pragma once

#include "WeaponGeneralCollision.h"

// Flies as its template says until the ground falls away below it, and then drops.
class Horizon : public WeaponGeneralCollision {
public:
    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;

private:
    // None beyond the ends of the field.
    std::optional<float> GroundBelow() const;

    std::optional<float> startGround;
};
