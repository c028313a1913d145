#pragma once

#include "SceneObject.h"

// With everything below it.
void SetLayerRecursively(SceneObject& object, int layer);

void DestroyAllChildren(Transform& transform);
