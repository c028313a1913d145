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
        // After a shot its pause is over. Without one the turn goes on, or begins anew for those who have just come.
        case TurnEvent::SideReplaced:
            return isWaiting && state == EffectDelay ? BonusTime : state;
    }
}
