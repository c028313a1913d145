#pragma once

#include "LevelVsAI.h"

struct ConquestTankInfo {
    void Describe(Fields& fields) { FIELDS(tankType, cleverness); }

    TankType tankType{};
    float cleverness = 0;
};

struct ConquestRound {
    void Describe(Fields& fields) { FIELDS(conquestTankInfos); }

    std::vector<ConquestTankInfo> conquestTankInfos;
};

struct ConquestDifficultyLevel {
    void Describe(Fields& fields) { FIELDS(conquestRounds); }

    std::vector<ConquestRound> conquestRounds;
};

// One tank against those of a round, which the player's saved values tell.
class LevelConquest : public LevelVsAI {
public:
    void Describe(Fields& fields);

    std::vector<ConquestDifficultyLevel> conquestDifficultyLevels;

protected:
    void Awake() override;
    void FillListTankTypes() override;
    void OnApplicationQuit() override;

private:
    std::vector<ConquestTankInfo> conquestTankInfos;  // of the current round
};
