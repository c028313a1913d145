#pragma once

#include "SceneObject.h"

// With everything below it.
void SetLayerRecursively(SceneObject& object, int layer);

void DestroyAllChildren(Transform& transform);

// Starts all particles of an effect, or lets them run out; also what is hidden just now.
void PlayFX(const SceneObject& effect, bool isPlaying);
// Ends all particles of an effect; with cleanup, what is still in the air vanishes at once.
void StopFX(SceneObject& effect, bool cleanup);
