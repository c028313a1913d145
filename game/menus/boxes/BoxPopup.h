#pragma once

#include "AccountManager.h"
#include "ChestWeaponCard.h"
#include "GUIPopup.h"
#include "GarageBoxInfo.h"

// A box from nearby: the player starts its count-down, shortens it, and tears open what was inside.
class BoxPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<Transform> popupBoxTransform;
    Ref<Transform> openedBoxTransform;
    Ref<SceneObject> boxRoot;  // until it opens
    Ref<SpriteTextMesh> cardsCountLabel;
    Ref<SceneObject> timerRoot;
    Ref<SpriteTextMesh> timerLabel;
    std::map<GarageBoxState, Ref<SceneObject>> roots;  // what the player can do in that state
    Ref<SpriteUIItem> openButton;                      // begins the count-down
    Ref<SpriteUIItem> skipDiamondsButton;
    Ref<SpriteTextMesh> skipDiamondsLabel;
    Ref<SpriteUIItem> skipAdsButton;
    Ref<SpriteTextMesh> skipAdsLabel;
    Ref<SpriteUIItem> claimRewardButton;
    Ref<SpriteUIItem> claimRewardForAdsButton;  // with some more cards

    Ref<ChestWeaponCard> cardTemplate;
    Ref<Transform> fxTransform;  // the middle of the cards
    int cardsInRow = 5;
    float cardsInterval = 150;
    float cardsRowOffset = 120;  // of both rows from the middle
    float plusInterval = 40;     // before the additional ones

    void ShowBox(int number);

protected:
    void OnEnable() override;
    void CloseButton_OnClick() override;

private:
    void GarageBoxManager_OnBoxAdded() { Refresh(); }
    void Timer_OnTimerChanged(int) { Refresh(); }
    void OpenButton_OnClick();
    void SkipDiamondsButton_OnClick();
    void SkipAdsButton_OnClick();
    void ClaimRewardButton_OnClick() { Claim(false); }
    void ClaimRewardForAdsButton_OnClick() { Claim(true); }

    Box CurrentBox() const;
    void Clear();
    void Refresh();
    static AccountManager::Answer SkipWhenAllowed(SpriteUIItem* button, float seconds);
    void Claim(bool isNeedAdditionalCards);
    void InitializeCards(bool isNeedAdditionalCards);
    Vector3 CardPosition(int card, int count) const;

    int currentBoxNumber = 0;
    Ref<ChestAnimation> popupBox;  // until the cards are there
    Ref<SceneObject> fxBack;
    std::vector<Ref<ChestWeaponCard>> cards;
};
