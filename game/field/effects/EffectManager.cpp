/*
 * Finds the template for a kind of effect, takes a copy from the pool and sets its place and
 * layer. The overload with a time builds on the one with a position: it plays at the parent's
 * origin and, if asked, books the return to the pool.
 */
#include "EffectManager.h"

#include "Log.h"
#include "PoolManager.h"
#include "SceneObjectExtension.h"

COMPONENT(EffectManager);

void EffectManager::Describe(Fields& fields) { FIELDS(effectTypeInfos); }

SceneObject* EffectManager::PlayEffectWith(EffectType effectType, Transform* parent, const Vector3& localPosition) {
    const auto known = effectTypeInfos.find(effectType);
    if (known == effectTypeInfos.end()) {
        Log::Warning("No effect is set for {}", EnumToText(effectType));
        return nullptr;
    }
    SceneObject* const effect = ObjectPoolHelper::TakeFromPool(known->second, parent);
    if (effect) {
        effect->GetTransform().SetLocalPosition(localPosition);
        // What is played on a screen is seen by the camera of the interface.
        static const int SCREENS = Layers::Index("UI");
        const bool isOnScreen = parent && parent->Owner().layer == SCREENS;
        // Set on each play, since a pooled copy may last have been on a screen and would keep that
        // layer in the field. Without a parent, the template's layer is used.
        SetLayerRecursively(*effect, isOnScreen ? SCREENS : known->second->layer);
    }
    return effect;
}

SceneObject* EffectManager::PlayEffectWith(EffectType effectType, Transform* parent, float timeToDestroy,
                                           bool mustDestroy) {
    SceneObject* const effect = PlayEffectWith(effectType, parent, Vector3(0.0f));
    if (effect && mustDestroy) {
        ObjectPoolHelper::ReturnToPool(effect, timeToDestroy);
    }
    return effect;
}
