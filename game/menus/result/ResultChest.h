#pragma once

#include "GUIControl.h"
#include "SkeletonAnimation.h"

// The chest that waits beside the result. It flies into the middle of the screen to open.
class ResultChest : public GUIControl {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> chestAnimation;
    Ref<Transform> leftSparks;  // at its latches
    Ref<Transform> rightSparks;
    float freeChestJumpDelay = 10;  // seconds between two jumps
    float chestAnimationMovingDelay = 0.35f;

    // Calls back when the lid is up.
    void Open(Callback onLidUp);

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void OnDisable() override { EndOpening(); }
    void OnDestroy() override;

private:
    void ChestAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void ChestAnimation_OnEnd(TrackEntry& entry);
    void Jump();
    Routine LiftLid();
    void EndOpening();

    Ref<SceneObject> fxChestEffect;
    Callback onLidUp;
    bool isOpening = false;
};
