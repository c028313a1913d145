#pragma once

#include "Component.h"

enum class WeaponType;

// How far the computer may err in one of its turns.
struct AIRoundParameters {
    void Describe(Fields& fields);

    int round = 0;
    float minMultiplyer = 0;
    float maxMultiplyer = 0;
};

// What the computers of a match have in common: their names, how well they aim, and when they spare the player.
class Opponents : public Component {
public:
    void Describe(Fields& fields);

    std::vector<std::string> placeholderTankNicknames;
    float aiPositionError = 2500, aiATLPositionError = 1500;  // the second in rage
    float aiAngleError = 5, aiATLAngleError = 5;
    std::vector<AIRoundParameters> aiParameters;
    float minPlayerHPBeforeAINotMiss = 0.3f;
    float minAICurrencyWhenMustMiss = 0.4f;
    std::vector<WeaponType> disabledForAIWeapons;  // while it must miss
};
