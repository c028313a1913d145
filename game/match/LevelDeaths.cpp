/*
 * Follows a tank's death from its discovery to the end of the match. HandOverDeaths passes each
 * newly dead tank to OnTankDeath, which either offers the player a revival or goes straight to
 * TankDeathFinish. That plays the death and asks CheckOnLevelEnd whether a side is gone, and
 * EndMatch then fixes the result and moves the match to its last states. The popup's answers come
 * back through Revive and DeclineRevival. Three things keep these paths from crossing: the pending
 * offer holds back the end, the list of played deaths bars a late revival, and a result once set
 * stays.
 */
#include "AnalyticsManager.h"
#include "ArrayExtention.h"
#include "AudioManager.h"
#include "Constant.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "LevelManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProgressServices.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankInfo.h"
#include "YouDiedPopup.h"

using Keys = AnalyticsKeys::ParametersKeys;

// Whatever has killed them, and whenever: the match would wait for them for ever. Those of a shot come at its end.
void Level::HandOverDeaths() {
    for (size_t i = tanks.size(); i-- > 0;) {
        Tank& tank = *tanks[i];
        // The mark is touched for dead tanks alone, and the exchange both reads and sets it, so
        // later calls pass over the same death.
        if (!tank.IsAlive() && !std::exchange(tank.IsDeathKnown, true)) {
            // Records that the tank died while its own team was aiming. ReanimateTank uses this to
            // decide whether to open targeting again.
            tank.IsDeadByTerrainEffect = IsTargeting() && !order.isWaiting && Contains(CurrentTeam(), &tank);
            OnTankDeath(tank);
        }
    }
}

// Only the first offer to a tank can be paid with a video, the price that costs nothing.
void Level::OnTankDeath(Tank& tank) {
    // With mostRevivals at 0 no offer is made. With 2, the first death offers video or gems, the
    // second gems, and the third is final.
    if (&tank != PlayerTank() || currentTankDeathPopupCount >= mostRevivals || IsDecided()) {
        TankDeathFinish(&tank);
        return;
    }
    // Until the popup opens, CheckOnLevelEnd doesn't end the match, even if the player's side has
    // nobody left.
    isPlayerDieByAI = true;
    Scheduler::CallMethodWithDelay(
        this,
        [this, isVideoOffered = currentTankDeathPopupCount++ == 0] {
            isPlayerDieByAI = false;
            ShowPostDeathPopup(isVideoOffered);
        },
        saveMeViewDelay);
}

bool Level::IsDeathPlayed(const Tank* tank) const { return Contains(playedDeaths, tank); }

static void LetHealthBarCatchUp(Tank& tank) {
    if (TankInfo* const info = tank.TankInfo(); info && info->IsActiveAndEnabled()) {
        info->StartRoutine(info->BackHealthBarApplyDamage());
    }
}

void Level::TankHealthBarsApplyDamage() const {
    for (Tank* tank : tanks) {
        LetHealthBarCatchUp(*tank);
    }
}

// A death can be handed over twice; it is played once.
void Level::TankDeathFinish(Tank* tank) {
    OnApplyHitBeforeTargeting();
    tank->IsDeathKnown = true;
    // A death during preparation is neither played nor remembered, but the steps below still run
    // for it.
    if (order.state != LevelState::Prepare && !IsDeathPlayed(tank)) {
        playedDeaths.push_back(tank);
        LetHealthBarCatchUp(*tank);
        tank->StartShake();
        Scheduler::CallMethodWithDelay(
            this, [this, tank] { StartRoutine(tank->PlayDeathEffect()); }, tankDeathViewDelay);
        OnTankDeathEvent(tank);
    }
    // When both sides are wiped out, a death in the second team doesn't ask for the end; one in
    // the first team does.
    if (Contains(firstTeamTanks, tank) || IsTeamAlive(firstTeamTanks)) {
        CheckOnLevelEnd(showFinishDelay);
    }
    Fire();  // the others of its team may have waited for it
}

void Level::CheckOnLevelEnd(float delay) {
    Constant::changeState(GamePoint::BattleEnd);
    if (isPlayerDieByAI || (IsTeamAlive(firstTeamTanks) && IsTeamAlive(secondTeamTanks))) {
        return;
    }
    EndMatch(delay);
}

// What dies after the decision changes nothing any more.
void Level::EndMatch(float delay) {
    if (IsDecided()) {
        return;
    }
    // Setting the result makes IsDecided true, so it has to come before the change of state, which
    // may lead back here.
    resultType = GetResultType();
    LevelManager::Instance()->LastLevelResultType = resultType;
    if (HasResultScreen()) {
        LevelManager::Instance()->KeepResult(levelType, resultType, false);
    }
    SetCurrentLevelState(LevelState::PreFinish);
    // The final state waits for the delay: 7 seconds by default, or 3.5 when the check came from
    // Revive.
    Scheduler::CallMethodWithDelay(
        this, [this] { SetCurrentLevelState(LevelState::Finish); }, delay);
}

ResultScreenType Level::GetResultType() {
    // A living ally is enough for a win, even if the player's tank is dead. If nobody is left on
    // either side, it is a defeat.
    return IsAliveSomeAlly(playerTank) ? ResultScreenType::Win : ResultScreenType::Defeat;
}

std::vector<ResultInfo> Level::TankResults() const {
    std::vector<ResultInfo> results;
    for (const auto& [team, enemies] :
         {std::pair(&firstTeamTanks, &secondTeamTanks), std::pair(&secondTeamTanks, &firstTeamTanks)}) {
        // This is the health the enemies lack now, so damage that was repaired doesn't count.
        int taken = 0;
        for (Tank* const enemy : *enemies) {
            taken += enemy->MaxHealthPoints() - enemy->HealthPoints();
        }
        for (Tank* const tank : *team) {
            // The sum is shared equally, whoever dealt it and whether or not they live: enemies
            // lacking 80 and 40 give each tank of a team of three 40 points. An empty team never
            // gets to this division.
            const float points = static_cast<float>(taken) / static_cast<float>(team->size());
            results.push_back({tank->tankType, tank->Nickname(), points, !tank->IsAlive(), team == &firstTeamTanks});
        }
    }
    return results;
}

void Level::FinishActions() {
    if (PlayerTank()) {
        ProgressManager::Instance()->RemoveNewPlayedWeapon(PlayerTank()->playedWeapons);
    }
    {
        const CustomPrefs::Together together;
        ProgressManager::Instance()->BattleFinish(levelType, resultType == ResultScreenType::Win);
        if (HasResultScreen()) {
            LevelManager::Instance()->KeepResult(levelType, resultType, true);
        }
    }
    GUIManager& interface = *GUIManager::Instance();
    // This must be read before the popups are cleared, since it decides who moves the game on: the
    // hiding of the open popup, or the delayed call below.
    const bool isPopupOpen = interface.ActivePopup();
    if (isPopupOpen) {
        // Listening starts before ClearPopups, so that a hide caused by the clearing isn't missed.
        Listen(GUIPopup::OnHideActivePopup, &Level::Popup_OnHide);
    }
    interface.ClearPopups();  // also one that is about to come
    if (!isPopupOpen) {
        // The match is gone then: first, all hear of its end.
        const GameState next = HasResultScreen() ? GameState::Result : GameState::Menu;
        Scheduler::CallMethodWithDelay(
            this, [next] { GameManager::Instance()->SetCurrentGameState(next); }, 0);
    }
    AudioManager::Instance()->PlaySingleAudioWithKey(resultType == ResultScreenType::Win ? "victory" : "defeat");
}

void Level::Popup_OnHide(GUIPopup*) { GameManager::Instance()->SetCurrentGameState(GameState::Result); }

void Level::ShowPostDeathPopup(bool isVideoOffered) {
    constexpr float SECONDS_TO_DECIDE = 10;
    auto* const popup = GUIManager::ShowPopup<YouDiedPopup>(PopupType::YouDied);
    // Without a popup there is nobody to answer, so the death is accepted at once and the match
    // can go on.
    if (!popup) {
        TankDeathFinish(PlayerTank());
        return;
    }
    const bool isEnough = ProgressManager::Instance()->Gems() >= tankReanimateGemsCount;
    popup->SetCoinsCount(tankReanimateGemsCount);
    popup->SetButtonsEnabled(isVideoOffered, isEnough, true,
                             !isVideoOffered || ProgressServices::isSubscriptionActive());
    // The popup, and a video still more, may outlast a battle that is left.
    popup->coinsCallback = [battle = Ref<Level>(this)] {
        // Gems are taken after a revival that succeeded, so a second tap or a late answer costs
        // nothing.
        if (battle && battle->Revive(true)) {
            ProgressManager::Instance()->AddGems(-battle->tankReanimateGemsCount, {}, Keys::PurchaseType::REVIVE);
        }
    };
    popup->adCallback = [battle = Ref<Level>(this), isEnough] {
        Constant::openVideo([battle, isEnough] {
            if (battle && battle->Revive(false) && !isEnough) {
                AudioManager::Instance()->PlaySingleAudioWithKey("noMoneyClick");
            }
        });
    };
    popup->closeCallback = [battle = Ref<Level>(this)] {
        if (battle) {
            battle->DeclineRevival();
        }
    };
    popup->Timer().InitializeTimer(SECONDS_TO_DECIDE, true);
}

// Not twice, nor once the death was accepted.
bool Level::Revive(bool withGems) {
    // A played death may already have ended the match, so it can't be taken back.
    if (PlayerTank()->IsAlive() || IsDeathPlayed(PlayerTank())) {
        return false;
    }
    // The tank must live before the popups are cleared: if the clearing calls closeCallback,
    // DeclineRevival finds a living tank and does nothing.
    ReanimateTank(*PlayerTank());
    GUIManager::Instance()->ClearPopups();
    // The enemies may have been wiped out while the offer was open, and then the match ends now,
    // with the player alive.
    CheckOnLevelEnd(showFinishDelay / 2);
    SendUseReviveEvent(withGems);
    return true;
}

// The offer is gone: it was declined or pushed aside, unless the tank lives again or the battle was left.
void Level::DeclineRevival() {
    // Both answers may arrive for one offer. These tests let the death be accepted, and the
    // refusal reported, once.
    if (IsActiveAndEnabled() && !PlayerTank()->IsAlive() && !IsDeathPlayed(PlayerTank())) {
        TankDeathFinish(PlayerTank());
        SendCloseReviveEvent();
    }
}

void Level::SendUseReviveEvent(bool withGems) {
    AnalyticsManager::SendEvent(AnalyticsKeys::REVIVE_USED,
                                {{Keys::REVIVE_TYPE, withGems ? Keys::CurrencyType::GEMS : Keys::VIDEO}});
}

void Level::SendCloseReviveEvent() { AnalyticsManager::SendEvent(AnalyticsKeys::REVIVE_DECLINE); }

void Level::ReanimateTank(Tank& tank) {
    constexpr float TANK_REANIMATE_PERCENT = 0.3f;
    // The fraction is dropped: a tank with 155 points comes back with 46.
    tank.SetHealthPoints(static_cast<int>(static_cast<float>(tank.MaxHealthPoints()) * TANK_REANIMATE_PERCENT));
    // No tank on either side keeps a shot that it had made ready before the revival.
    for (Tank* each : tanks) {
        each->SetIsReadyForShot(false);
    }
    // Reading the mark also clears it, so the next death is judged afresh. Targeting isn't
    // reopened for a tank that died in its own turn, nor while a side has nobody left.
    const bool diedInOwnTurn = std::exchange(tank.IsDeadByTerrainEffect, false);
    if (!diedInOwnTurn && !IsOver()) {
        EnableTargeting();
    }
    // PlayerTeam returns a reference to one of the two lists, so comparing addresses is enough to
    // find the other side.
    for (Tank* enemy : &PlayerTeam() == &firstTeamTanks ? secondTeamTanks : firstTeamTanks) {
        if (enemy->IsAI()) {
            enemy->AI()->SetIsMustMiss(true);
        }
    }
}
