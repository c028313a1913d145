#pragma once

#include "EffectManager.h"

// An effect that a skeleton's notice sets off.
struct EffectForEvent {
    void Describe(Fields& fields);

    Ref<Transform> fxRoot;
    EffectType effectType = EffectType::None;
    std::string eventName;

    // All of that name, in their order.
    static void Play(const std::vector<EffectForEvent>& effects, const std::string& eventName, float timeToDestroy);
};
