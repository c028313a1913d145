#pragma once

// How a movement speeds up and slows down.
enum class Method { Linear, EaseIn, EaseOut, EaseInOut };

// The share of the way that is done after a share of the time.
float Ease(Method method, bool isSteep, float time);
