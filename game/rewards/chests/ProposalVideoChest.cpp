/*
 * Offers a chest for watching a video, as long as the proposal menu's condition for it holds. A
 * tap starts the video, and its callback does the rest: it stops the music, plays the opening and
 * has RouletteManager open a free chest.
 */
#include "ProposalVideoChest.h"

#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"

COMPONENT(ProposalVideoChest);

bool ProposalVideoChest::IsAvailable() {
    return ProposalManager::Instance()->ProposalMenuConditionByType(ProposalType::VideoChest);
}

void ProposalVideoChest::ReloadProposal() {
    // Set before the base reloads, so that the base works with the current answer.
    isAvailableForClick = IsAvailable();
    AnimationProposalBase::ReloadProposal();
}

void ProposalVideoChest::OpenProposal() {
    AudioManager& audio = *AudioManager::Instance();
    if (!IsAvailable()) {
        audio.PlayAudioWithKey("noMoneyClick");
        return;
    }
    audio.PlayAudioWithKey("boxTap");
    AdvertisingManager& videos = *AdvertisingManager::Instance();
    videos.VideoType = AnalyticsKeys::ParametersKeys::VideoType::PROPOSAL;
    videos.ShowVideo([self = Ref(this)](bool isRewarded) {
        if (!isRewarded) {
            return;
        }
        AudioManager::Instance()->SetIsMusicEnabledCustom(false);
        if (self) {
            // Named with its class, since the override would start another video.
            self->AnimationProposalBase::OpenProposal();
        }
        // The video may outlive the menu, or end while another chest opens.
        ProgressManager& progress = *ProgressManager::Instance();
        if (progress.IsNeedShowVideoChest()) {
            const CustomPrefs::Together together;
            // Cleared before the chest opens, so that one offer gives one chest.
            progress.SetIsNeedShowVideoChest(false);
            RouletteManager::Instance()->OpenChest(RouletteChestType::Free);
        }
    });
}
