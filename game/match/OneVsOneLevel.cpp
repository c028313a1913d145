#include "OneVsOneLevel.h"

#include "LocalisationManager.h"
#include "Tank.h"

COMPONENT(OneVsOneLevel);

// Both keep the levels of their own weapons.
void OneVsOneLevel::SetAvailableWeapons(Tank& tank, bool /*isRight*/, const WeaponBar& list) {
    Level::SetAvailableWeapons(tank, false, list);
}

void OneVsOneLevel::UpdateCurrentTank(const std::vector<Tank*>& team) {
    playerTank = team.empty() ? nullptr : team.front();
}

void OneVsOneLevel::InitHUDWithNicknames() {
    const auto name = [](const std::vector<Tank*>& team, const char* key) {
        if (!team.empty()) {
            team.front()->SetNickname(LocalisationManager::Instance()->GetTextByKey(key));
        }
    };
    name(firstTeamTanks, "玩家一");
    name(secondTeamTanks, "玩家二");
    Level::InitHUDWithNicknames();
}

// As the left player sees it. When both are gone, he has only won by his own shot.
ResultScreenType OneVsOneLevel::GetResultType() {
    const bool hasWon = IsTeamAlive(firstTeamTanks) ||
                        (!IsTeamAlive(secondTeamTanks) && CurrentLevelState() == LevelState::FirstTeamShoot);
    return hasWon ? ResultScreenType::Win : ResultScreenType::Defeat;
}
