#pragma once

#include <string>

#include "Event.h"
#include "UpgradeInfo.h"

// What a crate gives: a random special weapon to whoever touches it, or the regular ones that its owner lacks.
enum class BonusType { Weapon = 0, Health = 1, WeaponRegular = 2 };

// The part of a crate that tanks and screens know.
class BonusEvents {
public:
    // The driver id of the rewarded tank, its weapons, and the kind of the crate.
    static inline Event<const std::string&, const WeaponBar&, BonusType> OnBonusReceived;
};
