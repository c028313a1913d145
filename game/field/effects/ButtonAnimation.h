#pragma once

#include "EffectForEvent.h"
#include "SkeletonAnimation.h"

// Plays effects at the notices of a skeleton: of a button, or of the garage's cat.
class ButtonAnimation : public Component {
public:
    void Describe(Fields& fields);

    std::vector<EffectForEvent> effects;
    Ref<SkeletonAnimation> buttonAnimation;

protected:
    void OnEnable() override;

private:
    void ButtonAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
};
