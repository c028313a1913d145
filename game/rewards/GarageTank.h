#pragma once

#include "SkeletonRenderer.h"
#include "TankType.h"
#include "TweenPosition.h"

// A tank outside of battles: on the podium of the garage, and on screens.
class GarageTank : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> tankAnimation;
    Ref<TweenPosition> leaveTween;  // carries it off the podium; for those that can leave

    // A rival has the other side's colour.
    void InitTank(TankType tankType, bool isRival = false);
    void Attack();
    void Battle();
};
