#pragma once

#include "SceneObject.h"

// With everything below it.
void SetLayerRecursively(SceneObject& object, int layer);

void DestroyAllChildren(Transform& transform);

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool isActive);
// Of objects that stand for the states or kinds of something, only the one of that kind is there.
template <class Kind>
void ShowOnly(Kind kind, const std::map<Kind, Ref<SceneObject>>& objects) {
    for (const auto& [ofKind, object] : objects) {
        object->SetActive(ofKind == kind);
    }
}

// Both reach all particles of an effect, also what is hidden just now.
void PlayFX(const SceneObject& effect);
// With cleanup, what is still in the air vanishes at once.
void StopFX(const SceneObject& effect, bool cleanup);
