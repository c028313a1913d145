#pragma once

#include <map>

#include "EffectType.h"
#include "SingletonComponent.h"

// Plays pooled effects by their kind, below an object and at its place.
class EffectManager : public SingletonComponent<EffectManager> {
public:
    void Describe(Fields& fields);

    std::map<EffectType, Ref<SceneObject>> effectTypeInfos;

    // With `mustDestroy` the effect goes back after some seconds of game time, else the caller returns it. None, and a
    // message, for a kind without a template.
    SceneObject* PlayEffectWith(EffectType effectType, Transform* parent, float timeToDestroy, bool mustDestroy);
    SceneObject* PlayEffectWith(EffectType effectType, Transform* parent, bool mustDestroy) {
        return PlayEffectWith(effectType, parent, 1.0f, mustDestroy);
    }
    SceneObject* PlayEffectWith(EffectType effectType, Transform* parent, const Vector3& localPosition);
};
