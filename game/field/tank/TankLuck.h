#pragma once

class Fields;

// How luck bends the blows of battles against computers. Chances are from 0 to 1, all else in percent.
class TankLuck {
public:
    void Describe(Fields& fields);

    // A blow that would bring the player so close to the end, or so little beyond it, may take only a part.
    float chanceATLPlayerTank = 0, percentATLPlayerTankHealth = 0, percentATLPlayerTankDamage = 0;
    // A computer that has less than that left may lose it all.
    float chanceATLAITank = 0, percentATLAITankHealth = 0;
    // Up to there a computer aims in a rage, and the player is a tough nut.
    float percentATLAITankHealthRage = 0, percentATLPlayerTankHealthToughNut = 0;

    // What a blow takes from so many points of health. The draw is from 0 to 1.
    int DamageToPlayer(int damage, int health, int maxHealth, float draw) const;
    int DamageToComputer(int damage, int health, int maxHealth, float draw) const;
    bool IsInRage(int health, int maxHealth) const;
    bool IsToughNut(int health, int maxHealth) const;
};
