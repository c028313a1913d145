#pragma once

#include <map>
#include <string>

#include "SceneObject.h"

// The moments of a weapon's life that can be heard.
enum class WeaponSoundType {
    None = 0,
    OnShoot = 1,
    OnActivate = 2,
    OnCollision = 3,
    OnCollissionForTerrain = 4,
    OnCollissionForTank = 5,
    OnDivide = 6,
    OnExplosion = 7,
    OnFly = 8,
    IdleSound = 9,
    WeaponMarkSound = 10,
    SecondIdleSound = 11,
    AdditionalSound = 12,
    SecondAdditionalSound = 13,
    ThirdAdditionalSound = 14,
};

// The voice of a weapon or a mine: a key of the sound catalogue for each moment.
class WeaponSound : public Component {
public:
    void Describe(Fields& fields);

    std::map<WeaponSoundType, std::string> weaponSounds;
    std::string announcerKey;  // spoken when the player fires it

    // Empty for a silent moment.
    const std::string& SoundKeyForWeaponSoundType(WeaponSoundType type) const;

    void Play(WeaponSoundType type, Vector3 position) const;
    // Moves with an object.
    void Play(WeaponSoundType type, Transform& parent) const;
    void Stop(WeaponSoundType type, Transform& parent) const;
};
