#pragma once

enum class WeaponType;

// An effect that lingers on the ground, as the ground sees it. Its picture belongs to it, or to an object below it.
class IEffectOnTerrain {
public:
    virtual ~IEffectOnTerrain() = default;

    virtual WeaponType GetWeaponType() const = 0;
    // Ends it at once: its picture leaves the ground's lists.
    virtual void DeactivateAction() = 0;
};
