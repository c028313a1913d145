/*
 * Polls the missions and offers on every update and sets the button, its effects and its bounce to
 * match. No state is kept here, so a change elsewhere shows at the next update without an event.
 */
#include "DailyMissionButton.h"

#include "AchivementsManager.h"
#include "ProposalManager.h"

COMPONENT(DailyMissionButton);

void DailyMissionButton::Describe(Fields& fields) {
    FIELDS(dailyMissionButton, dailyMissionBounce, dailyMussionButtonBackgroundEffect,
           dailyMissionNotificationSceneObject);
}

void DailyMissionButton::Update() {
    const AchivementsManager& missions = *AchivementsManager::Instance();
    const bool areNew = missions.DailyMissionPopupShouldView();
    const bool isCalling = areNew || missions.ShouldMissionNotification();
    dailyMissionButton->SetActive(ProposalManager::Instance()->ShouldDailyMissionButtonShow());
    dailyMussionButtonBackgroundEffect->SetActive(isCalling);
    dailyMissionNotificationSceneObject->SetActive(isCalling);
    // Play and Stop are called only when the state differs, otherwise the bounce would be started
    // anew at each update. A waiting reward alone lights the effects but doesn't bounce.
    if (areNew && !dailyMissionBounce->IsActive()) {
        dailyMissionBounce->Play();
    } else if (!areNew && dailyMissionBounce->IsActive()) {
        dailyMissionBounce->Stop(true);
    }
}
