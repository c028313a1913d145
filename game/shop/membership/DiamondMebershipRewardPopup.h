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
    static int32_t Days();
    void ClaimButton_OnClick();

    bool isClaimed = false;
};
