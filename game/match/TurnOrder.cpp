#include "TurnOrder.h"

LevelState TurnOrder::After(TurnEvent event) const {
    using enum LevelState;
    switch (event) {
        case TurnEvent::Fired:
            return turn == SecondTeamTargeting ? SecondTeamShoot : FirstTeamShoot;
        case TurnEvent::ShotOver:
            return EffectDelay;
        case TurnEvent::TeamsShown:
        case TurnEvent::PauseOver:
            return BonusTime;
        case TurnEvent::TurnOver:
            return turn == FirstTeamTargeting ? SecondTeamTargeting : FirstTeamTargeting;
        // After a shot that took one side, or both, the match goes on as after any other: only the pause is over.
        case TurnEvent::SideReplaced:
            return isWaiting && state == EffectDelay ? BonusTime : state;
    }
}
