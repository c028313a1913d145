/*
 * Activates a message's object and starts its animation; a message that isn't set is skipped.
 */
#include "GUICenterScreenAnimation.h"

#include "SceneObject.h"

COMPONENT(GUICenterScreenAnimation);

void GUICenterScreenAnimation::Describe(Fields& fields) {
    FIELDS(notEnoughAnimation, notEnoughAnimationName, notEnoughtTanksAnumationX4, notEnoughTankAnimationNameX4,
           notEnoughtTanksAnumationX6, notEnoughTankAnimationNameX6);
}

void GUICenterScreenAnimation::Play(SkeletonAnimation* message, const std::string& animation) {
    if (message) {
        message->Owner().SetActive(true);
        // Track 0 and no loop: the message plays through once per call.
        message->SetAnimation(0, animation, false);
    }
}
