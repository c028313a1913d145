#pragma once

#include "CameraInfo.h"

// What weapons ask of the battle camera. Nothing happens without one.

void ShakeCamera(CameraShakeType type);
// As much of the field as the player may see at once.
void ShowWideView();
// Stays at a place from now on, whatever flies elsewhere.
void WatchPlace(Vector3 place, float duration);
