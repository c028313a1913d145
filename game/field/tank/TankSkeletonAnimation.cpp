/*
 * Drives the skeleton drawing of a tank. Actions such as driving or firing play on one track,
 * while the barrel is posed apart from them, so aiming doesn't interrupt an action. The last
 * barrel angle is kept here, and OnEnable applies it again through SetRotateBarrelBone.
 */
#include "TankSkeletonAnimation.h"

#include "SceneObject.h"
#include "SkeletonAnimation.h"

COMPONENT(TankSkeletonAnimation);

namespace {

constexpr int ACTION_TRACK = 1;
constexpr int AIM_TRACK = 2;  // only for a moment: the pose stays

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

void TankSkeletonAnimation::EnableAnimation(bool loop, AnimationType type) {
    if (SkeletonAnimation* const drawing = Get<SkeletonAnimation>()) {
        drawing->SetAnimation(ACTION_TRACK, NameOf(type), loop);
    }
}

void TankSkeletonAnimation::SetRotateBarrelBone(float value) {
    // Stored before the checks, so an angle that arrives while there is no skeleton isn't lost.
    rotateBarrelBone = value;
    SkeletonAnimation* const drawing = Get<SkeletonAnimation>();
    const SkeletonData* const skeleton = drawing ? drawing->skeleton.Get() : nullptr;
    if (!skeleton) {
        return;
    }
    if (skeleton->FindAnimation(NameOf(AnimationType::Aim))) {
        // Folds the angle into -90 to 90, the span of the animation: 120 becomes 60, which is 60 /
        // 180 + 0.5 = 0.83 of its duration.
        const float folded = std::asin(std::sin(value * DEGREES_TO_RADIANS)) * RADIANS_TO_DEGREES;
        TrackEntry* const aim = drawing->SetAnimation(AIM_TRACK, NameOf(AnimationType::Aim), false);
        aim->time = aim->animation->duration * Clamp01(folded / 180 + 0.5f);
        // The pose has to be applied while the track still holds the aim.
        drawing->UpdatePose();
        drawing->ClearTrack(AIM_TRACK);
    } else if (const int muzzle = skeleton->FindSlot("muzzle_1"); muzzle >= 0) {
        drawing->SetBoneRotation(skeleton->slots[static_cast<size_t>(muzzle)].boneIndex, value);
    }
}
