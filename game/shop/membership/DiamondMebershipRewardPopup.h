#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

// Hands a member the gifts of all days since the last one.
class DiamondMebershipRewardPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> coinsTextMesh;
    Ref<SpriteTextMesh> gemsTextMesh;
    Ref<SpriteTextMesh> chestsTextMesh;
    Ref<SpriteUIItem> claimButton;

protected:
    void OnEnable() override;

private:
    void ClaimButton_OnClick();

    bool isClaimed = false;
    int32_t coinsReward = 0;
    int32_t gemsReward = 0;
    int32_t chestsReward = 0;
};
