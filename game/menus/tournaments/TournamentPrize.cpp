#include "TournamentPrize.h"

#include "EffectManager.h"
#include "ProgressManager.h"
#include "RouletteManager.h"
#include "Scheduler.h"
#include "TweenScale.h"

static std::pair<ChestsType, RouletteChestType> ChestOf(int tournamentNumber) {
    switch (tournamentNumber) {
        case 1:
            return {ChestsType::Simple, RouletteChestType::Simple};
        case 2:
            return {ChestsType::Gold, RouletteChestType::Gold};
        default:
            return {ChestsType::Crystal, RouletteChestType::Crystal};
    }
}

void TournamentPrize::Claim(int tournamentNumber, Component& chest, std::function<void()> callback) {
    constexpr float SWELLING = 0.5f;  // seconds
    ProgressManager& progress = *ProgressManager::Instance();
    if (!progress.IsTournamentChestWaiting(tournamentNumber)) {
        callback();
        return;
    }
    const auto [stock, wheel] = ChestOf(tournamentNumber);
    {
        const CustomPrefs::Together together;
        progress.SetClaimTournament(true, tournamentNumber);
        progress.AddChestsCountByType(stock, 1);
        RouletteManager::Instance()->DecideChest(wheel, stock);
    }
    EffectManager::Instance()->PlayEffectWith(EffectType::ClaimTournamentChest, &chest.GetTransform(), true);
    if (TweenScale* const swelling = chest.Get<TweenScale>()) {
        swelling->ResetTween();
        swelling->Play(true);
    }
    Scheduler::CallMethodWithDelay(
        RouletteManager::Instance(), [callback] { RouletteManager::Instance()->ShowChest(callback); }, SWELLING);
}
