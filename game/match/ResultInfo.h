#pragma once

#include <string>

#include "TankType.h"

// One tank's battle, as the result tells it.
struct ResultInfo {
    TankType tankType = TankType::None;
    std::string playerNickname;
    float gamePointsValue = 0;  // health that its side took from the other one
    bool isExplode = false;
    bool isOfFirstTeam = true;
};
