#pragma once

#include "CellRow.h"
#include "GUIRouletteSlot.h"
#include "RewardPopup.h"
#include "RouletteManager.h"
#include "SkeletonAnimation.h"

// The wheel of prizes. It spins, stops at what the chest holds, and hands it over; whoever has more chests of that kind
// may open them all at once, and then sees what they hold in a row.
class RoulettePopup : public RewardPopup {
public:
    static constexpr int MIN_CHESTS_ONE_TIME_OPENING = 1;
    static constexpr int MAX_CHESTS_ONE_TIME_OPENING = 9;

    // The opened chest, beside the wheel.
    struct ChestLook {
        void Describe(Fields& fields) { FIELDS(name, sprite); }
        std::string name, sprite;
    };

    void Describe(Fields& fields);

    Ref<SkeletonAnimation> rouletteAnimation;  // of the slots' bones
    Ref<GUIRouletteSlot> slotTemplate;
    std::map<RewardItem, std::string> wedgeSprites;
    Ref<GUIControl> hideControl;  // comes when the losers fade
    std::map<RouletteChestType, ChestLook> chestLooks;
    std::vector<Ref<SpriteTextMesh>> chestNames;
    Ref<Sprite> chestSprite;
    float timeCloseDelay = 1;  // seconds; both together until coins or gems close the popup
    float getRewardCreateCoinsEffectDelay = 0.5f;
    Ref<Transform> coinsTransforms, gemsTransforms;  // where money arrives

    // One chest, or all of them.
    Ref<SceneObject> multipleClaimLayouter;
    Ref<SpriteUIItem> claimMultipleButton, skipMultipleButton;
    Ref<SpriteTextMesh> skipMultipleLabel;

    // The row of a batch.
    Ref<SceneObject> wheelSceneObject, scrollSceneObject;  // one of them is there
    Ref<CellRow> rewardRow;
    Ref<GUIRouletteScrollCell> scrollCellTemplate;
    Ref<SpriteUIItem> scrollClaimButton;

protected:
    void Awake() override;
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    void RouletteAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void ClaimMultipleButton_OnClick();
    void SkipMultipleButton_OnClick();
    void ScrollClaimButton_OnClick();
    void ProgressManager_CoinsUpdate(bool isIncreased);
    void ProgressManager_GemsUpdate(int amount);

    void PrepareWheel();
    void FadeLosers();
    void CelebrateWinner();
    void EndAction();
    int OtherChests() const;
    void ShowRow();
    Routine HandOver(Vector3 startPosition);

    std::vector<Ref<GUIRouletteSlot>> cachedSlots;
};
