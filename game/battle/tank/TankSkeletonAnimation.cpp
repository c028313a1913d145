/*
 * Plays a tank's skeleton on two tracks, one for the barrel's aim and one for actions such as
 * moving or shooting. EnableAnimation clears only the action track, so a new action leaves the aim
 * alone. The aim animation doesn't run by itself: SetRotateBarrelBone uses it as a scale and picks
 * a moment on it by the angle.
 */
#include "TankSkeletonAnimation.h"

#include "SkeletonAnimation.h"

COMPONENT(TankSkeletonAnimation);

namespace {

constexpr int AIM_TRACK = 0;
constexpr int ACTION_TRACK = 1;

const char* NameOf(AnimationType type) {
    switch (type) {
        case AnimationType::None:
            break;
        case AnimationType::TankDeath:
            return "death";
        case AnimationType::TankIdle:
            return "idle";
        case AnimationType::TankMove:
            return "move";
        case AnimationType::TankShot:
            return "shot";
        case AnimationType::TankStop:
            return "stop";
        case AnimationType::PreDeath:
            return "pre_death";
        case AnimationType::Aim:
            return "aiming";
        case AnimationType::TankStopBack:
            return "stop_back";
    }
    return "";
}

}  // namespace

SkeletonAnimation* TankSkeletonAnimation::Skeleton() const { return Get<SkeletonAnimation>(); }

void TankSkeletonAnimation::EnableAnimation(bool loop, AnimationType type) {
    if (SkeletonAnimation* const skeleton = Skeleton()) {
        skeleton->ClearTrack(ACTION_TRACK);
        skeleton->SetAnimation(ACTION_TRACK, NameOf(type), loop);
    }
}

void TankSkeletonAnimation::SetRotateBarrelBone(float value) {
    // Kept even while the component is off; the skeleton is left untouched then.
    rotateBarrelBone = value;
    SkeletonAnimation* const skeleton = IsActiveAndEnabled() ? Skeleton() : nullptr;
    TrackEntry* entry = skeleton ? skeleton->Current(AIM_TRACK) : nullptr;
    if (skeleton && !entry) {
        entry = skeleton->SetAnimation(AIM_TRACK, NameOf(AnimationType::Aim), false);
    }
    if (entry) {
        // Folds every angle into -90 to 90, so 120 becomes 60. That gives 60 / 180 + 0.5, about
        // 0.83 of the animation, while 0 gives its middle.
        const float folded = std::asin(std::sin(value * DEGREES_TO_RADIANS)) * RADIANS_TO_DEGREES;
        entry->speed = 0;
        entry->time = entry->animation->duration * Clamp01(folded / 180 + 0.5f);
    }
}
