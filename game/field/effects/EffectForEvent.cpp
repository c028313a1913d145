/*
 * Plays each effect whose eventName equals the notice exactly, so several may share a name;
 * without a match nothing happens.
 */
#include "EffectForEvent.h"

void EffectForEvent::Describe(Fields& fields) { FIELDS(fxRoot, effectType, eventName); }

void EffectForEvent::Play(const std::vector<EffectForEvent>& effects, const std::string& eventName,
                          float timeToDestroy) {
    for (const EffectForEvent& effect : effects) {
        if (effect.eventName == eventName) {
            EffectManager::Instance()->PlayEffectWith(effect.effectType, effect.fxRoot, timeToDestroy, true);
        }
    }
}
