#include "GUICenterScreenAnimation.h"

#include "SceneObject.h"

COMPONENT(GUICenterScreenAnimation);

void GUICenterScreenAnimation::Describe(Fields<GUICenterScreenAnimation>& fields) {
    fields.Add("notEnoughAnimation", &GUICenterScreenAnimation::notEnoughAnimation);
    fields.Add("notEnoughAnimationName", &GUICenterScreenAnimation::notEnoughAnimationName);
    fields.Add("notEnoughtTanksAnumationX4", &GUICenterScreenAnimation::notEnoughtTanksAnumationX4);
    fields.Add("notEnoughTankAnimationNameX4", &GUICenterScreenAnimation::notEnoughTankAnimationNameX4);
    fields.Add("notEnoughtTanksAnumationX6", &GUICenterScreenAnimation::notEnoughtTanksAnumationX6);
    fields.Add("notEnoughTankAnimationNameX6", &GUICenterScreenAnimation::notEnoughTankAnimationNameX6);
}

void GUICenterScreenAnimation::Play(SkeletonAnimation* message, const std::string& animation) {
    if (message) {
        message->Owner().SetActive(true);
        message->SetAnimation(0, animation, false);
    }
}
