/*
 * Runs the cell of the free chest, which is earned by waiting, with another one to be had for a
 * video. LateUpdate adds a chest when the wait is over, and opening the last one or watching the
 * video starts the next wait through ReloadTimer. IsFreeChestAdded ties these steps together: it
 * is set when the chest of this wait is added and cleared when a new wait begins.
 */
#include "FreeChestScrollItem.h"

#include "AdvertisingManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"

COMPONENT(FreeChestScrollItem);

void FreeChestScrollItem::Describe(Fields& fields) {
    ChestShopScrollItem::Describe(fields);
    FIELDS(currentChest, getNowLayouter, getNowTextMesh, getNowButton);
}

void FreeChestScrollItem::OnEnable() {
    ChestShopScrollItem::OnEnable();
    Listen(getNowButton->OnClick, &FreeChestScrollItem::GetNowButton_OnClick);
    Listen(RouletteManager::OnMultipleChestsOpened, &FreeChestScrollItem::Refresh);
}

void FreeChestScrollItem::Start() {
    // Comes before Refresh, which plays the animation of the chest placed here.
    PlaceChest(currentChest.name, currentChest.type);
    Refresh();
}

// Once for each wait.
void FreeChestScrollItem::LateUpdate() {
    ProgressManager& progress = *ProgressManager::Instance();
    const TimeSpan wait = ProposalManager::Instance()->TimerChestTimeNeed();
    // The wait stays at or below zero until the timer is reloaded, so without the flag a chest
    // would be added on each call.
    if (wait <= TimeSpan() && !progress.IsFreeChestAdded()) {
        const CustomPrefs::Together together;
        currentChest.AddChests(1);
        progress.SetIsFreeChestAdded(true);
        progress.SetVideoChestAvailabilityByAds(1);
        Refresh();
    }
    getNowTextMesh->text = ProposalManager::Instance()->GetProposalTimeString(wait);
}

// The count chooses between opening and waiting, while the video button depends only on
// IsVideoChestThere. The glow stays on for either kind of chest.
void FreeChestScrollItem::Refresh() {
    const int count = currentChest.CountAvailable();
    const bool isVideoChestThere = ProgressManager::Instance()->IsVideoChestThere();
    ShowCount(count);
    openLayouter->SetActive(count > 0);
    getNowLayouter->SetActive(count <= 0);
    getNowButton->Owner().SetActive(isVideoChestThere);
    SwitchChestBackgroundEffect(count > 0 || isVideoChestThere);
    if (count > 0 && chestAnimation) {
        chestAnimation->PlayChestAppearAnimation();
    }
}

// The prize is owed in the same moment in which the chest is gone.
void FreeChestScrollItem::GetButton_OnClick() {
    const CustomPrefs::Together together;
    // The chest is taken off only if the animation accepts the call; otherwise the press has no
    // effect.
    if (currentChest.CountAvailable() > 0 && chestAnimation && chestAnimation->PlayChestAnimation(false)) {
        currentChest.AddChests(-1);
        ProgressManager::Instance()->SetIsNeedShowVideoChest(true);  // the menu offers one more for a video
        // Going from 2 to 1 starts no new wait. Without the flag, the chest came from elsewhere
        // and the current wait is still running, so it must not begin anew.
        if (currentChest.CountAvailable() == 0 && ProgressManager::Instance()->IsFreeChestAdded()) {
            ReloadTimer();  // whatever the clock says now
        }
    }
}

void FreeChestScrollItem::GetNowButton_OnClick() {
    if (!ProgressManager::Instance()->IsVideoChestThere()) {
        return;
    }
    AdvertisingManager& videos = *AdvertisingManager::Instance();
    videos.VideoType = AnalyticsKeys::ParametersKeys::VideoType::FREE_CHEST;
    // A video without a reward changes nothing. With one, the video chest is used up and a new
    // wait starts, while the count of chests stays as it is.
    videos.ShowVideo([self = Ref(this)](bool isRewarded) {
        if (!isRewarded) {
            return;
        }
        const CustomPrefs::Together together;
        ProgressManager::Instance()->SetVideoChestAvailabilityByAds(0);
        ReloadTimer();
        // The video may outlive the shop.
        if (!self || !self->chestAnimation || !self->chestAnimation->PlayChestAnimation(false)) {
            // If the cell is gone or its animation refuses, the chest is opened directly, so that
            // a watched video still pays out.
            RouletteManager::Instance()->OpenChest(RouletteChestType::Free);
        }
    });
}

// Static because the video callback also needs it when the cell no longer exists. Clearing the
// flag lets LateUpdate add a chest once the new wait is over.
void FreeChestScrollItem::ReloadTimer() {
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetLastTimerChestDate(ProgressManager::DateTimeNowWithOffSet());
    progress.SetLastTimerChestNumber(progress.LastTimerChestNumber() + 1);
    progress.SetIsFreeChestAdded(false);
}
