#pragma once

#include "ChestAnimation.h"
#include "GUIControl.h"

// The chest that waits beside the result, and jumps from time to time.
class ResultChest : public GUIControl {
public:
    void Describe(Fields& fields);

    Ref<ChestAnimation> chest;
    Ref<Transform> shinePlace;
    float freeChestJumpDelay = 10;  // seconds between two jumps

    // Calls back when the lid is up.
    void Open(const Callback& onLidUp);

protected:
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    Routine Jump();

    Ref<SceneObject> fxChestEffect;  // until it opens
};
