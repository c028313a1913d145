/*
 * Adjusts a blow by comparing the health it would leave with a percentage of the maximum; the
 * caller supplies the random draw, so equal input gives equal results.
 */
#include "TankLuck.h"

#include "Fields.h"

void TankLuck::Describe(Fields& fields) {
    FIELDS(chanceATLPlayerTank, percentATLPlayerTankHealth, percentATLPlayerTankDamage, chanceATLAITank,
           percentATLAITankHealth, percentATLAITankHealthRage, percentATLPlayerTankHealthToughNut);
}

static int PercentOf(float percent, int whole) {
    return static_cast<int>(std::floor(percent * static_cast<float>(whole) * 0.01f));
}

int TankLuck::DamageToPlayer(int damage, int health, int maxHealth, float draw) const {
    const int left = health - damage;
    const int close = PercentOf(percentATLPlayerTankHealth, maxHealth);
    // With a limit of 20, health 50 and damage 61 leave -11, which is inside; at 50 percent the
    // blow becomes 30 and the player survives.
    const bool isSoftened = draw < chanceATLPlayerTank && -close < left && left < close;
    return isSoftened ? PercentOf(percentATLPlayerTankDamage, damage) : damage;
}

int TankLuck::DamageToComputer(int damage, int health, int maxHealth, float draw) const {
    const int left = health - damage;
    // Blows that kill anyway are left alone. Returning the whole health brings the tank to exactly
    // zero.
    const bool isFinished = draw < chanceATLAITank && left >= 1 && left < PercentOf(percentATLAITankHealth, maxHealth);
    return isFinished ? health : damage;
}

bool TankLuck::IsInRage(int health, int maxHealth) const {
    return health <= PercentOf(percentATLAITankHealthRage, maxHealth);
}

bool TankLuck::IsToughNut(int health, int maxHealth) const {
    return health <= PercentOf(percentATLPlayerTankHealthToughNut, maxHealth);
}
