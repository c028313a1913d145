/*
 * Shows the day's missions, a star for each claimed one and the chest. BeginShow and new missions
 * redraw everything through ShowMissions, while a claim in a cell refreshes only the stars and the
 * bar through SetBar. Claiming the chest redraws, raises OnClaim and starts SendChestAway, which
 * ends in PutChestBack, the same resting state that BeginShow sets up.
 */
#include "DailyMissionPopup.h"

#include "AchivementsManager.h"
#include "EffectManager.h"
#include "TweenPosition.h"

COMPONENT(DailyMissionPopup);

static constexpr float TOP_CHEST_SCALE = 1.33f;
static constexpr float END_CHEST_SCALE = 0.01f;
static constexpr float CHEST_JUMP_DURATION = 0.2f;
static constexpr float CHEST_MOVING_DURATION = 0.4f;

void DailyMissionPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(missionCells, stars, progressBarObject, progressBar, progressBarLabel, claimButton, chestAnimation,
           chestPosition, chestFinalTransform, chestEffect);
}

void DailyMissionPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(AchivementsManager::OnNewMissions, &DailyMissionPopup::AchivementsManager_OnNewMissions);
    Listen(DailyMissionCell::OnClaim, &DailyMissionPopup::DailyMissionCell_OnClaim);
    Listen(claimButton->OnClick, &DailyMissionPopup::ClaimButton_OnClick);
}

void DailyMissionPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIPopup::BeginShow(std::move(onFinished), immediately, delay);
    ShowMissions();
    PutChestBack();
    // Kept between shows, or each opening would put one more effect on the chest.
    if (!idleEffect) {
        idleEffect = EffectManager::Instance()->PlayEffectWith(EffectType::DailyMissionChestIdle, chestEffect, false);
    }
}

void DailyMissionPopup::ShowMissions() {
    for (size_t i = 0; i < missionCells.size(); ++i) {
        // The index of a cell is also its mission number, so there must be a mission for each cell
        // in the list.
        missionCells[i]->SetCell(static_cast<int>(i));
    }
    SetBar();
    // Drawing the missions counts as seeing them.
    AchivementsManager::Instance()->SetDailyMissionPopupShouldView(false);
}

// A new row of stars begins with the next missions.
void DailyMissionPopup::SetBar() {
    const AchivementsManager& missions = *AchivementsManager::Instance();
    // With three missions claimed and the chest taken too, this gives 0: no star is lit and the
    // label starts again from 0.
    const int claimed = missions.IsClaimedChest() ? 0 : missions.ClaimedMissionCount();
    for (size_t i = 0; i < stars.size(); ++i) {
        stars[i]->SetSprite(static_cast<int>(i) < claimed ? "star-lit" : "star-unlit");
    }
    // The bar and the button swap on one condition, so just one of them is active.
    progressBarObject->SetActive(!missions.IsDailyChestClaimable());
    claimButton->Owner().SetActive(missions.IsDailyChestClaimable());
    constexpr int COUNT = AchivementsManager::MISSION_COUNT;
    progressBar->SetFillAmount(claimed, COUNT);
    progressBarLabel->text = DailyMissionCell::ProgressRatio(static_cast<float>(claimed), COUNT);
}

void DailyMissionPopup::ClaimButton_OnClick() {
    if (!AchivementsManager::Instance()->ClaimDailyChest()) {
        return;
    }
    ShowMissions();
    EffectManager::Instance()->PlayEffectWith(EffectType::ClaimTournamentChest, chestEffect, 1, true);
    OnClaim();
    StartRoutine(SendChestAway());
}

Routine DailyMissionPopup::SendChestAway() {
    TweenScale::SetScale(*chestPosition, Vector3(TOP_CHEST_SCALE), CHEST_JUMP_DURATION);
    // Each wait is as long as the tween before it: 0.2 to swell, then 0.4 to shrink and fly at
    // once. A shorter wait would cut the movement off.
    co_await RealSeconds(CHEST_JUMP_DURATION);
    TweenScale::SetScale(*chestPosition, Vector3(END_CHEST_SCALE), CHEST_MOVING_DURATION);
    // A local position is handed over as a local position, so both objects need the same parent
    // for the chest to land on its target.
    TweenPosition::SetPosition(*chestPosition, chestFinalTransform->LocalPosition(), CHEST_MOVING_DURATION);
    co_await RealSeconds(CHEST_MOVING_DURATION);
    PutChestBack();
}

void DailyMissionPopup::PutChestBack() {
    chestPosition->GetTransform().SetLocalPosition(Vector3(0));
    chestPosition->GetTransform().SetLocalScale(Vector3(1));
    // The jump plays once and the idle animation is queued behind it to loop.
    chestAnimation->SetAnimation(0, CHEST_ANIMATION_JUMP_NAME, false);
    chestAnimation->AddAnimation(0, CHEST_ANIMATION_IDLE_NAME, true);
}
