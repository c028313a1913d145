#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

// Hands over the gems that partners have paid. It comes by itself when there are any.
class OfferWallRewardPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> claimButton;
    Ref<SpriteTextMesh> rewardTextMesh;

protected:
    void Awake() override;
    void OnEnable() override;

private:
    void AdvertisingManager_OnOfferwallRewardReady(int gemsCount);
    void AdvertisingManager_OnOfferwallRewardSpend(int reward);
    void ClaimButton_OnClick();
    void SetActiveCloseButton(bool value) { closeButton->Owner().SetActive(value); }

    int32_t rewardAmount = 0;
    bool isClaiming = false;  // until the wall answers
};
