#pragma once

#include "IBattle.h"

// The weapons of a shot, from the barrel until each has ended or left the field.
class WeaponsInFlight {
public:
    std::vector<Ref<WeaponGeneral>> weapons;
    std::vector<Ref<WeaponGeneral>> weaponsAddQueue;  // made during a step: they fly from the next one on

    void UpdateWeapon(float deltaTime);
    // Those that nothing ends any more must not hold up the match. The log tells which they were.
    void EndStuckWeapons(float seconds);

private:
    void RebuildWeapons();
};
