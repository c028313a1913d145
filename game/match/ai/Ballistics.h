#pragma once

#include "Math.h"

// The speed at which a shell that leaves at that angle passes through the target, without wind. For a target that no
// speed reaches the shot falls short or long.
float SpeedToHit(Vector2 start, Vector2 target, float degrees);

// A flat aim raised as far as a shell of that full speed needs to cover the way; others stay as they are. Where the
// way is too long for it, the one that gets farthest.
float RaiseToReach(Vector2 way, float degrees, float fullSpeed);
