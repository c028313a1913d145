/*
 * Lets the menu's gift button hover and opens the calendar on a tap.
 */
#include "ProposalDailyGift.h"

#include "AudioManager.h"
#include "GameManager.h"
#include "ProposalManager.h"

COMPONENT(ProposalDailyGift);

void ProposalDailyGift::Describe(Fields& fields) {
    ProposalBase::Describe(fields);
    FIELDS(flyTweens);
}

void ProposalDailyGift::Start() {
    ProposalBase::Start();
    for (const Ref<Tweener>& tween : flyTweens) {
        tween->Play(true);
    }
}

void ProposalDailyGift::OpenProposal() {
    // Asked again at the moment of the tap, through the rule GiftManager has set for the daily
    // gift. While the gift isn't ready, a tap does nothing.
    if (ProposalManager::Instance()->ProposalMenuConditionByType(type)) {
        AudioManager::Instance()->PlayAudioWithKey("boxTap");
        GameManager::Instance()->SetCurrentGameState(GameState::Gift);
    }
}
