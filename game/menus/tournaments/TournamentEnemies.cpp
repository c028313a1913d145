/*
 * Sums up all waves of a tournament into one count for each kind of tank and puts the kinds on a
 * fixed row of icons.
 */
#include "TournamentEnemies.h"

#include "ContentManager.h"
#include "TournamentInfo.h"

COMPONENT(TournamentEnemies);

void TournamentEnemies::Describe(Fields& fields) { FIELDS(tankIcon, tankCount); }

void TournamentEnemies::SetTournament(const TournamentInfo& info) {
    std::vector<std::pair<TankType, int>> kinds;
    for (const TournamentWaveInfo& wave : info.tournamentWaveInfo) {
        for (const TournamentTankInfo& tank : wave.tankInfos) {
            // A linear search keeps the order of appearance, which a map would lose. Waves of A, B
            // and then A give A x2, B x1.
            auto kind = std::ranges::find(kinds, tank.tankType, &std::pair<TankType, int>::first);
            if (kind == kinds.end()) {
                // Inserting may move the vector's storage, so the iterator is taken anew.
                kind = kinds.insert(kind, {tank.tankType, 0});
            }
            ++kind->second;
        }
    }
    // Icons beyond the last kind are hidden; kinds beyond the last icon aren't shown.
    for (size_t i = 0; i < tankIcon.size(); ++i) {
        const GUITank* const tank =
            i < kinds.size() ? ContentManager::Instance()->GetTankByType(kinds[i].first) : nullptr;
        tankIcon[i]->Owner().SetActive(tank);
        if (tank) {
            tankIcon[i]->SetSprite(tank->tankSpriteName);
            tankCount.at(i)->text = fmt::format("x{}", kinds[i].second);
        }
    }
}
