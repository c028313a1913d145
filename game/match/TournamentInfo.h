#pragma once

#include "AISettings.h"

enum class TankType;
enum class WeaponType;

// One enemy of a wave, and the computer that drives it.
struct TournamentTankInfo {
    void Describe(Fields& fields);

    TankType tankType{};
    float hpMultiplier = 1;
    float damageMultiplier = 1;
    std::vector<WeaponType> weaponTypes;
    AISettings aiSettings;
};

// Those who come together.
struct TournamentWaveInfo {
    void Describe(Fields& fields);

    std::vector<TournamentTankInfo> tankInfos;
};

struct TournamentInfo {
    void Describe(Fields& fields);

    int number = 1;  // its place in the list, from 1 on; what the player did in it is saved under this number
    std::vector<TournamentWaveInfo> tournamentWaveInfo;
};
