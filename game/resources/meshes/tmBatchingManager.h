#pragma once

#include "tmBatchObject.h"
#include "tmBatchedInstance.h"

// Merges the meshes of objects.
class tmBatchingManager {
public:
    // With those of the same kind below `root` that look like it. None for what is hidden, or, with a message, can't
    // be merged. Only what is to `move` follows UpdatePosition.
    static tmBatchedInstance* BatchObject(tmBatchObject& part, Transform& root, bool move = false);
    // All that is static below an object, for good: what it was made of is destroyed.
    static void StaticBatch(SceneObject& root);
    // All that is merged below an object, unless that was for good, shows itself again.
    static void Unbatch(SceneObject& root);
};
