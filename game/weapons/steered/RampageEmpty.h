#pragma once

#include "WeaponGeneral.h"

// Storms through the ground and back from the edges of its box until it meets a tank.
class RampageEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    int turnCount = 10;
    float leftTerrainBorder = 0, rightTerrainBorder = 0, downTerrainBorder = 0, upTerrainBorder = 0;

    void UpdateWeapon(float deltaTime) override;
    void HandleCollision(const CollisionInfo& collision) override;

private:
    std::optional<float> ReflectedAngle() const;
    void GoOff(bool isBuried);  // too deep to dig

    int currentTurnCount = 0;
};
