#pragma once

#include <string>

enum class TankType;

// One tank's battle, as the result tells it.
struct ResultInfo {
    TankType tankType{};
    std::string playerNickname;
    float gamePointsValue = 0;  // health that its side took from the other one
    bool isExplode = false;
    bool isOfFirstTeam = true;
};
