#pragma once

// What a popup about a new level shows.
enum class UpgradeLevelType { UpgradeWeapon = 0, UpgradeTank = 1 };
