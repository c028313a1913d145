#pragma once

#include "SkeletonAnimation.h"

// The garage's cat: does one thing after another, as cats do.
class CatAnimation : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> catAnimation;
    std::vector<std::string> catAnimationNames;  // it begins with the first

protected:
    void OnEnable() override;
    void Start() override;

private:
    void CatAnimation_OnEnd(TrackEntry& entry);
};
