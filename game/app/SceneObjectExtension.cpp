#include "SceneObjectExtension.h"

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
