#pragma once

#include "SkeletonAnimation.h"

// Short messages in the middle of the screen that something is missing for what the player wants.
class GUICenterScreenAnimation : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> notEnoughAnimation;
    std::string notEnoughAnimationName;
    Ref<SkeletonAnimation> notEnoughtTanksAnumationX4;
    std::string notEnoughTankAnimationNameX4;
    Ref<SkeletonAnimation> notEnoughtTanksAnumationX6;
    std::string notEnoughTankAnimationNameX6;

    void PlayNotEnoughAnimation() { Play(notEnoughAnimation, notEnoughAnimationName); }
    void PlayNotTanksAnimationX4() { Play(notEnoughtTanksAnumationX4, notEnoughTankAnimationNameX4); }
    void PlayNotTanksAnimationX6() { Play(notEnoughtTanksAnumationX6, notEnoughTankAnimationNameX6); }

private:
    static void Play(SkeletonAnimation* message, const std::string& animation);
};
