#pragma once

#include "GUIPopup.h"

class SkeletonAnimation;

// A hand shows how to aim, or how to drive. Any touch closes it.
class TutorialPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    static inline Event<> OnTutorialClose;  // it is gone

    Ref<SkeletonAnimation> moveAnimation, shootAnimation;

    void EnableMoveTutorial();
    void EnableShootTutorial();

protected:
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    static void Play(SkeletonAnimation& shown, SkeletonAnimation& hidden);
};
