#pragma once

#include "Level.h"

// The player against computers. Where the own team has more tanks, computers drive those as well.
class LevelVsAI : public Level {
protected:
    void Start() override;
};

// Two players on one device: the tank whose turn it is counts as the player's.
class OneVsOneLevel : public Level {
public:
    Tank* PlayerTank() override { return currentTank; }
    void SetPlayerTank(Tank* tank) override { currentTank = tank; }
    LevelState PlayerTargetingState() const override { return TargetingStateOf(currentTank); }

protected:
    void SetAvailableWeapons(Tank& tank, bool isRight, const WeaponBar& list) override;
};
