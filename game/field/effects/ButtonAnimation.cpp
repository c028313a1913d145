/*
 * Listens to the skeleton's notices once enabled and plays the effects whose eventName equals the
 * notice; each goes back to the pool after 0.95 seconds.
 */
#include "ButtonAnimation.h"

COMPONENT(ButtonAnimation);

void ButtonAnimation::Describe(Fields& fields) { FIELDS(effects, buttonAnimation); }

void ButtonAnimation::OnEnable() { Listen(buttonAnimation->OnNotice, &ButtonAnimation::ButtonAnimation_OnNotice); }

void ButtonAnimation::ButtonAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    constexpr float EFFECT_SECONDS = 0.95f;
    EffectForEvent::Play(effects, notice, EFFECT_SECONDS);
}
