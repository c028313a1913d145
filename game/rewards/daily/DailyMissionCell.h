#pragma once

#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TweenScale.h"

class DailyMissionBase;

// One mission in its popup: on its way, waiting to be claimed, or done until the next day.
class DailyMissionCell : public Component {
public:
    static constexpr const char* COIN_SPRITE_NAME = "coin_stroke";
    static constexpr const char* GEM_SPRITE_NAME = "gem_icon";

    void Describe(Fields& fields);

    static inline Event<> OnClaim;  // shortly after a tap, when the cell shows the next mission's timer

    Ref<Sprite> missionSprite;
    // On its way, or waiting to be claimed: two layouts, one of which is shown.
    Ref<SceneObject> missionSceneObject, runningSceneObject, doneSceneObject;
    std::vector<Ref<SpriteTextMesh>> descriptionLabels;
    Ref<SpriteProgressBar> missionProgressBar;
    Ref<SpriteTextMesh> missionProgressBarLabel;
    Ref<SpriteUIItem> claimButton;
    Ref<Sprite> rewardSprite;
    Ref<SpriteTextMesh> rewardLabel;
    // In place of all that, once it is claimed.
    Ref<SceneObject> nextMissionSceneObject;
    Ref<TweenScale> nextMissionObjectScale;
    Ref<SpriteTextMesh> timerLabel;

    void SetCell(int number);
    // "340/500"
    static std::string ProgressRatio(float current, float necessary, float divider = 0);

protected:
    void OnEnable() override;
    void Update() override;

private:
    void ClaimButton_OnClick();
    void FinishClaim();

    int currentNumber = 0;
};
