#include "ProposalVideoChest.h"

#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "ProposalManager.h"

COMPONENT(ProposalVideoChest);

bool ProposalVideoChest::IsAvailable() {
    return ProposalManager::Instance()->ProposalMenuConditionByType(ProposalType::VideoChest);
}

void ProposalVideoChest::ReloadProposal() {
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
        if (isRewarded && self) {
            AudioManager::Instance()->SetIsMusicEnabledCustom(false);
            self->AnimationProposalBase::OpenProposal();
        }
    });
}
