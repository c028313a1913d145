#pragma once

#include "EffectType.h"
#include "GUIDynamicCounter.h"
#include "GUIScreen.h"
#include "GoldChest.h"
#include "Level.h"
#include "MembershipWins.h"
#include "Outcome.h"
#include "ResultChest.h"
#include "ResultSlot.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// Tells how the battle ended, pays for it, and offers a chest.
class ResultScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<Outcome> logoAnimation;
    Ref<Transform> firePoint;  // over the tank of the garage, which burns after a defeat
    Ref<GUIDynamicCounter> coinsCounter;
    Ref<SpriteTextMesh> gemsLabel;

    std::vector<Ref<ResultSlot>> slots;  // one for each side

    Ref<GUIControl> rewardCell;
    Ref<SpriteTextMesh> rewardLabel;
    int32_t rewardForWin = 0;
    int32_t rewardForDefeat = 0;  // also for a draw
    float showRewardDelay = 2;    // seconds; each of these begins when the one before is over
    float rewardTweenScaleDuration = 0.5f;
    float pauseBetweenChargeCoins = 1;
    float pauseBeforeSkipButton = 3;

    Ref<ResultChest> freeChest;
    Ref<GUIControl> openButtonControl;
    Ref<SpriteUIItem> openButton;
    Ref<SpriteTextMesh> openButtonLabel;
    Ref<SceneObject> videoIcon;
    Ref<SkeletonAnimation> openButtonAnimation;
    std::vector<EffectType> effects;           // around the button at each beat, in the first lesson
    int32_t matchesWithFreeChestOnResult = 3;  // from then on the chest asks for a video
    Ref<GUIControl> skipControl;
    Ref<SpriteUIItem> skipButton;
    int32_t minMatchesForInterstishialShow = 5;  // before, only the chest leads on

    Ref<MembershipWins> membership;  // in place of chest and button for members
    Ref<GoldChest> goldChest;

protected:
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;

private:
    void OpenButton_OnClick();
    void OpenButtonAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void SubscribeChestButton_OnClick();
    void GoldchestButton_OnClick();
    void SkipButton_OnClick();
    void ProgressManager_CoinsUpdate(bool isIncreased);
    void ProgressManager_GemsUpdate(int gems);

    void ShowLogo(ResultScreenType result);
    void ShowPlayers();
    void Pay(ResultScreenType result);
    void InitializeChest();
    Routine ShowScore();
    void OpenChest(ResultChest& chest);
    static void GoOn();
    bool IsBusy() const;

    int32_t coinsOnTheirWay = 0;  // they are the player's already, but not in the purse that is shown
    bool isMember = false;
    bool isChestDecided = false;
    bool isLeaving = false;
};
