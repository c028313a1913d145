#pragma once

#include "DailyMissionCell.h"
#include "GUIPopup.h"
#include "SkeletonAnimation.h"

// The three missions of the day, and the chest for whoever did them all.
class DailyMissionPopup : public GUIPopup {
public:
    static constexpr const char* CHEST_ANIMATION_JUMP_NAME = "appear";
    static constexpr const char* CHEST_ANIMATION_IDLE_NAME = "idle";

    void Describe(Fields& fields);

    static inline Event<> OnClaim;  // of the chest

    std::vector<Ref<DailyMissionCell>> missionCells;
    std::vector<Ref<Sprite>> stars;  // one is lit for each claimed mission
    Ref<SceneObject> progressBarObject;
    Ref<SpriteProgressBar> progressBar;
    Ref<SpriteTextMesh> progressBarLabel;
    Ref<SpriteUIItem> claimButton;
    Ref<SkeletonAnimation> chestAnimation;
    Ref<SceneObject> chestPosition;  // flies away with the chest on it
    Ref<Transform> chestFinalTransform;
    Ref<Transform> chestEffect;

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void ShowMissions();
    void AchivementsManager_OnNewMissions() { ShowMissions(); }
    void SetBar();
    void DailyMissionCell_OnClaim() { SetBar(); }
    void ClaimButton_OnClick();
    Routine SendChestAway();
    void PutChestBack();

    Ref<SceneObject> idleEffect;
};
