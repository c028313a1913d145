/*
 * Shows one daily mission in a cell and lets the player claim it. SetCell reads the mission by its
 * number and picks the layout from the complete and claimed flags, while Update keeps the
 * countdown text fresh. A tap claims through AchivementsManager, starts an effect and, after a
 * short delay, FinishClaim redraws the cell and raises OnClaim. The number kept by SetCell is what
 * the tap and the redraw work with, so SetCell has to come first.
 */
#include "DailyMissionCell.h"

#include "AchivementsManager.h"
#include "EffectManager.h"
#include "ProposalManager.h"
#include "Scheduler.h"

COMPONENT(DailyMissionCell);

static constexpr float CLAIM_DELAY = 0.3f;
static constexpr float EFFECT_DURATION = 2;

void DailyMissionCell::Describe(Fields& fields) {
    FIELDS(missionSprite, missionSceneObject, runningSceneObject, doneSceneObject, descriptionLabels,
           missionProgressBar, missionProgressBarLabel, claimButton, rewardSprite, rewardLabel, nextMissionSceneObject,
           nextMissionObjectScale, timerLabel);
}

void DailyMissionCell::OnEnable() { Listen(claimButton->OnClick, &DailyMissionCell::ClaimButton_OnClick); }

// Current is rounded down and the goal to the nearest whole, so 4999 of 5000 with a divider of
// 1000 reads 4/5 and not 5/5. A divider of 0 means the raw numbers and also avoids dividing by it.
std::string DailyMissionCell::ProgressRatio(float current, float necessary, float divider) {
    return divider == 0 ? fmt::format("{}/{}", current, necessary)
                        : fmt::format("{}/{}", std::floor(current / divider), std::nearbyint(necessary / divider));
}

void DailyMissionCell::SetCell(int number) {
    currentNumber = number;
    const AchivementsManager& missions = *AchivementsManager::Instance();
    const DailyMissionBase& mission = *missions.CurrentMission(number);
    // A claim flag counts only on a complete mission, so one left on an unfinished mission doesn't
    // hide it.
    const bool isClaimed = mission.IsMissionComplete && missions.IsClaimedMission(number);
    const bool isGems = mission.DailyMissionReward == DailyMissionReward::Gems;

    missionSprite->SetSprite(fmt::format("mission-{}", EnumToText(mission.type)));
    for (const Ref<SpriteTextMesh>& label : descriptionLabels) {
        label->text = mission.Description();
    }
    rewardSprite->SetSprite(isGems ? GEM_SPRITE_NAME : COIN_SPRITE_NAME);
    rewardLabel->text = std::to_string(mission.RewardValue);
    const auto [current, necessary] = mission.Progress();
    missionProgressBar->SetFillAmount(current / necessary);
    missionProgressBarLabel->text = ProgressRatio(current, necessary, mission.divider);

    runningSceneObject->SetActive(!mission.IsMissionComplete);
    doneSceneObject->SetActive(mission.IsMissionComplete);
    // A claimed mission is complete too, so doneSceneObject stays active; it is missionSceneObject
    // that gets switched off.
    missionSceneObject->SetActive(!isClaimed);
    nextMissionSceneObject->SetActive(isClaimed);
    if (isClaimed) {
        // Back to the beginning first, or a second redraw would have nothing left to scale.
        nextMissionObjectScale->SetBeginStateImmediately();
        nextMissionObjectScale->SetEndState();
    }
}

void DailyMissionCell::Update() {
    timerLabel->text = ProposalManager::Instance()->GetProposalTimeString(
        AchivementsManager::GetResetTournamentTimeNeed(AchivementsManager::Instance()->LastMissionGenerateDateTime()));
}

void DailyMissionCell::ClaimButton_OnClick() {
    AchivementsManager& missions = *AchivementsManager::Instance();
    // A refused claim ends here, with no effect, no redraw and no OnClaim.
    if (!missions.ClaimMission(currentNumber)) {
        return;
    }
    const bool isGems = missions.CurrentMission(currentNumber)->DailyMissionReward == DailyMissionReward::Gems;
    EffectManager::Instance()->PlayEffectWith(isGems ? EffectType::BuyGems : EffectType::DailyChooseCoins,
                                              &rewardSprite->GetTransform(), EFFECT_DURATION, true);
    Scheduler::CallMethodWithDelay(this, &DailyMissionCell::FinishClaim, CLAIM_DELAY);
}

void DailyMissionCell::FinishClaim() {
    // Redrawn before the event, so listeners find the cell already in its new state.
    SetCell(currentNumber);
    OnClaim();
}
