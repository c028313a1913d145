#pragma once

#include "Level.h"

// Two players on one device: the tank whose turn it is counts as the player's.
class OneVsOneLevel : public Level {
public:
    void InitHUDWithNicknames() override;

protected:
    void SetAvailableWeapons(Tank& tank, bool isRight, const WeaponBar& list) override;
    void UpdateCurrentTank(const std::vector<Tank*>& team) override;
    ResultScreenType GetResultType() override;
};
