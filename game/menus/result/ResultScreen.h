#pragma once

#include "GUIScreen.h"
#include "Level.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// Tells how the battle ended, and pays for it.
class ResultScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> logoLabel;
    Color defeatColor;  // of the logo, which is golden else
    Ref<GUIControl> rewardCell;
    Ref<SpriteTextMesh> rewardLabel;
    Ref<SpriteTextMesh> coinsLabel;
    Ref<SpriteUIItem> skipButton;
    int32_t rewardForWin = 0;
    int32_t rewardForDefeat = 0;  // also for a draw
    float showRewardDelay = 2;    // seconds; each of these begins when the one before is over
    float rewardTweenScaleDuration = 0.5f;
    float pauseBetweenChargeCoins = 1;

    void CloseAnimationStart() override;

protected:
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;
    void OnApplicationQuit() override { ChargeTotalCoins(); }
    // A phone may end a paused game without a word.
    void OnApplicationPause(bool) override { ChargeTotalCoins(); }

private:
    void SkipButton_OnClick();
    void ProgressManager_CoinsUpdate(bool isIncreased);
    std::string LogoText(ResultScreenType result) const;
    Routine ShowReward();
    void ChargeTotalCoins();

    int32_t unpaidReward = 0;
};
