#pragma once

// The measures of the world, for physics and for all that is worked out without it.
constexpr float UNITS_PER_METRE = 470.0f;
constexpr float GRAVITY = 9.81f * UNITS_PER_METRE;  // units a second squared, downwards
