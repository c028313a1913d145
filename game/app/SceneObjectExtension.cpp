/*
 * Helpers that apply one change to many objects: a layer to a whole subtree, an active state to a
 * list, play or stop to the particles of an effect.
 */
#include "SceneObjectExtension.h"

#include "ParticleSystem.h"

// Sets the object first, then lets each child do the same for its own subtree.
void SetLayerRecursively(SceneObject& object, int layer) {
    object.layer = layer;
    for (Transform* child : object.GetTransform().Children()) {
        SetLayerRecursively(child->Owner(), layer);
    }
}

void DestroyAllChildren(Transform& transform) {
    for (Transform* child : transform.Children()) {
        Destroy(&child->Owner());
    }
}

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool isActive) {
    for (const Ref<SceneObject>& object : objects) {
        object->SetActive(isActive);
    }
}

void PlayFX(const SceneObject& effect) {
    for (ParticleSystem* particles : effect.GetAllInChildren<ParticleSystem>(true)) {
        particles->Play();
    }
}

void StopFX(const SceneObject& effect, bool cleanup) {
    for (ParticleSystem* particles : effect.GetAllInChildren<ParticleSystem>(true)) {
        particles->Stop(cleanup);
    }
}
