/*
 * Declares a component that replays an entry and an attack animation on one skeleton. Start queues
 * the first round, and from then on the handlers connected in OnEnable keep it going and add sound
 * and effects.
 */
#pragma once

#include "EffectType.h"
#include "SkeletonAnimation.h"

// A lively portrait for screens: the tank rolls in and fires, again and again.
class TankAnimation : public Component {
public:
    // Ties a sound to an animation by name. The name serves both to queue the animation and to
    // recognise it when it starts, so it has to match the skeleton's own.
    struct SoundAnimationSettings {
        void Describe(Fields& fields);
        std::string animationName;
        std::string audioKey;
    };

    void Describe(Fields& fields);

    Ref<SkeletonAnimation> tankAnimation;
    SoundAnimationSettings inAnimationSetting;
    SoundAnimationSettings attackAnimationSetting;
    std::vector<Ref<Transform>> fxFireTransforms;  // the muzzles
    EffectType fxFireType = EffectType::None;

protected:
    void OnEnable() override;
    void Start() override { PlayOnce(); }

private:
    void TankAnimation_OnStart(TrackEntry& entry);
    void TankAnimation_OnEnd(TrackEntry& entry);
    void TankAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void PlayOnce();
};
