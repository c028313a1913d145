#pragma once

#include "EffectForEvent.h"
#include "SkeletonAnimation.h"

// The garage's cat: does one thing after another, as cats do.
class CatAnimation : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonAnimation> catAnimation;
    std::vector<std::string> catAnimationNames;  // it begins with the first
    std::vector<EffectForEvent> effectsForEvent;

protected:
    void OnEnable() override;
    void Start() override;

private:
    void CatAnimation_OnEnd(TrackEntry& entry);
    void CatAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
};
