#pragma once

#include "SkeletonAnimation.h"

// Keeps its object where a bone of a skeleton is.
class BoneFollower : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> skeleton;  // without one, the nearest above
    std::string bone;
    bool followsRotation = true;
    bool followsScale = false;

protected:
    void LateUpdate() override;
};
