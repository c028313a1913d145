#pragma once

#include "AnimationProposalBase.h"
#include "GiftManager.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// One day of the calendar: taken, still to come, or today's with its button.
class GiftCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> backgroundSprite;
    Ref<SpriteTextMesh> headerLabel;
    Ref<Sprite> giftSprite;
    Vector2 giftSize{250, 120};  // the box that pictures of all sizes fill
    Ref<SpriteTextMesh> giftRewardLabel;
    Ref<SceneObject> claimedObject;
    Color claimedColor;         // of what stands on the cell of a past day
    Ref<Transform> shinePlace;  // behind the picture

    // Only today's cell has these.
    Ref<SpriteUIItem> claimButton;
    Ref<AnimationProposalBase> chest;  // in place of the picture when the gift is one

    void ShowPast(int day, bool hasArrow);
    void ShowToday(int day);
    void ShowFuture(int day, bool hasArrow);

protected:
    void OnEnable() override;

private:
    const GiftInfo& ShowGift(int day, const std::string& header);
    void ClaimButton_OnClick();

    Ref<SceneObject> shine;
};
