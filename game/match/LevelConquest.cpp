/*
 * Picks the enemies of a round by two saved indexes, difficulty level and then the round within
 * it, and sets one tank of the first team against them.
 */
#include "LevelConquest.h"

#include "CharacterManager.h"
#include "CustomPrefs.h"
#include "Tank.h"
#include "TankType.h"
#include "TerrainManager.h"

COMPONENT(LevelConquest);

static const std::string CURRENT_CONQUEST_DIFICULTY_LEVEL_PPKEY = "currentConquestDifficultyLevel";
static const std::string CURRENT_CONQUEST_ROUND_PPKEY = "currentConquestRound";

void LevelConquest::Describe(Fields& fields) {
    LevelVsAI::Describe(fields);
    FIELDS(conquestDifficultyLevels);
}

// Beyond the last one, the last one again.
template <class T>
static T Saved(const std::vector<T>& list, const std::string& key) {
    // An empty list gives a default T, so a level without rounds leads to a round without enemies.
    // With three entries a saved 5 becomes 2 and a saved -1 becomes 0.
    const int last = static_cast<int>(list.size()) - 1;
    return last < 0 ? T() : list[static_cast<size_t>(std::clamp(CustomPrefs::GetInt(key), 0, last))];
}

void LevelConquest::Awake() {
    const ConquestDifficultyLevel difficulty = Saved(conquestDifficultyLevels, CURRENT_CONQUEST_DIFICULTY_LEVEL_PPKEY);
    // The list must be filled before FillListTankTypes runs, which creates one enemy for each
    // entry.
    conquestTankInfos = Saved(difficulty.conquestRounds, CURRENT_CONQUEST_ROUND_PPKEY).conquestTankInfos;
    LevelVsAI::Awake();
}

void LevelConquest::FillListTankTypes() {
    constexpr float BEYOND_BORDER = 1000;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const auto create = [&](TankType type, bool isSecondTeam, std::vector<Tank*>& team, float x) {
        CreateTank(CharacterManager::Instance()->TankByType(type)->Get<Tank>(), "driverId", isSecondTeam, team, x,
                   false);
    };
    create(TankType::Koalitsia, false, firstTeamTanks, terrain.leftBorder - BEYOND_BORDER);
    for (const ConquestTankInfo& info : conquestTankInfos) {
        create(info.tankType, true, secondTeamTanks, terrain.rightBorder + BEYOND_BORDER);
    }
}

// Quitting sends the player back to the first round but leaves the difficulty level as it was.
void LevelConquest::OnApplicationQuit() { CustomPrefs::SetInt(CURRENT_CONQUEST_ROUND_PPKEY, 0); }
