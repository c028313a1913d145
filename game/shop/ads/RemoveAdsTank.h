#pragma once

#include "SkeletonAnimation.h"

// Drives in and shoots an advertisement out of the picture, again and again.
class RemoveAdsTank : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> tankAnimation;
    Ref<SkeletonAnimation> adAnimation;
    Ref<Transform> shotEffectRoot;

protected:
    void OnEnable() override { Listen(tankAnimation->OnComplete, &RemoveAdsTank::TankAnimation_OnComplete); }

private:
    void TankAnimation_OnComplete(TrackEntry& entry);
    void DriveIn();
    void Shoot();
};
