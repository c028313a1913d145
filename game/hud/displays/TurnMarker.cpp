/*
 * Shows the marker with the text and picture of the side whose targeting begins, and takes it away
 * in Prepare and Finish. Other states leave it as it is.
 */
#include "TurnMarker.h"

#include "ArrayExtention.h"
#include "LocalisationManager.h"
#include "Tank.h"

COMPONENT(TurnMarker);

void TurnMarker::Describe(Fields& fields) {
    FIELDS(turnMarker, turnText, turnTweenScale, yourTurnSprite, enemyTurnSprite);
}

void TurnMarker::OnEnable() { Listen(IBattle::OnLevelStateChanged, &TurnMarker::Level_OnLevelStateChanged); }

void TurnMarker::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    // ShowTurn dereferences the current battle, so there must be one.
    if (IBattle::Current() && IsTargetingState(newState)) {
        turnMarker->Owner().SetActive(true);
        ShowTurn(newState == LevelState::SecondTeamTargeting);
    } else if (newState == LevelState::Prepare || newState == LevelState::Finish) {
        turnMarker->Owner().SetActive(false);
    }
}

void TurnMarker::ShowTurn(bool isSecondTeam) {
    IBattle& battle = *IBattle::Current();
    const bool isOneDevice = battle.GetLevelType() == LevelType::OneVsOneLevel;
    const bool isBlue = isOneDevice ? !isSecondTeam : Contains(battle.CurrentTeam(), battle.PlayerTank());
    // With two players on one device, the second team gets "second" and the enemy's sprite;
    // elsewhere it depends on whether the player's tank is in the current team.
    const std::string key = isOneDevice ? (isBlue ? "first" : "second") : (isBlue ? "your" : "enemy");
    turnMarker->SetSprite(isBlue ? yourTurnSprite : enemyTurnSprite);
    turnText->text = LocalisationManager::LocalizedStringOrSource("ui.screen.game.turn." + key);
    // Reset first, so the tween runs from its start on every turn.
    turnTweenScale->ResetTween();
    turnTweenScale->SetEnabled(true);
}
