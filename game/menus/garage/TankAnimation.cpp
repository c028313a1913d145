/*
 * Keeps a two-part animation running in a loop, with sounds and muzzle effects in step. PlayOnce
 * queues both parts on track 0, and the end handler queues them again once the track is empty. The
 * start handler picks the sound by the animation's name, and the notice handler fires the effects.
 */
#include "TankAnimation.h"

#include "AudioManager.h"
#include "EffectManager.h"

COMPONENT(TankAnimation);

static const char* const FIRE_ANIMATION_EVENT = "Fire";
static constexpr float FIRE_EFFECT_TIME = 3;  // seconds

void TankAnimation::SoundAnimationSettings::Describe(Fields& fields) { FIELDS(animationName, audioKey); }

void TankAnimation::Describe(Fields& fields) {
    FIELDS(tankAnimation, inAnimationSetting, attackAnimationSetting, fxFireTransforms, fxFireType);
}

void TankAnimation::OnEnable() {
    Listen(tankAnimation->OnStart, &TankAnimation::TankAnimation_OnStart);
    Listen(tankAnimation->OnEnd, &TankAnimation::TankAnimation_OnEnd);
    Listen(tankAnimation->OnNotice, &TankAnimation::TankAnimation_OnNotice);
}

void TankAnimation::PlayOnce() {
    // Neither part loops, as a looping first part would hold up the one queued behind it.
    tankAnimation->AddAnimation(0, inAnimationSetting.animationName, false);
    tankAnimation->AddAnimation(0, attackAnimationSetting.animationName, false);
}

void TankAnimation::TankAnimation_OnStart(TrackEntry& entry) {
    // Each setting is compared by itself, so if both named the same animation, both sounds would
    // play at its start.
    for (const SoundAnimationSettings& setting : {inAnimationSetting, attackAnimationSetting}) {
        if (setting.animationName == entry.animation->name) {
            AudioManager::Instance()->PlayAudioWithKey(setting.audioKey);
        }
    }
}

void TankAnimation::TankAnimation_OnEnd(TrackEntry&) {
    // The end of the first part arrives here as well. Then the second is on the track, and
    // queueing again would pile up pairs.
    if (!tankAnimation->Current(0)) {
        PlayOnce();
    }
}

void TankAnimation::TankAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    if (notice == FIRE_ANIMATION_EVENT) {
        // Each muzzle gets its own effect, so a tank with two barrels shows two at one notice. An
        // empty list shows none.
        for (const Ref<Transform>& muzzle : fxFireTransforms) {
            EffectManager::Instance()->PlayEffectWith(fxFireType, muzzle, FIRE_EFFECT_TIME, true);
        }
    }
}
