/*
 * Turns a share of time into a share of the way with sine curves, which isSteep bends further; a
 * linear method returns the time as it is.
 */
#include "TweenEasing.h"

#include "Math.h"

float Ease(Method method, bool isSteep, float time) {
    switch (method) {
        case Method::EaseIn: {
            const float way = 1 - std::sin((1 - time) * PI / 2);
            // At half the time the way is about 0.29, and about 0.09 when steep.
            return isSteep ? way * way : way;
        }
        case Method::EaseOut: {
            const float way = std::sin(time * PI / 2);
            return isSteep ? 1 - (1 - way) * (1 - way) : way;
        }
        case Method::EaseInOut: {
            const float way = time - std::sin(2 * PI * time) / (2 * PI);
            if (!isSteep) {
                return way;
            }
            const float fromMiddle = 2 * way - 1;
            const float rest = 1 - std::abs(fromMiddle);
            // Squares what is left to the nearer end, alike on both sides of the middle: at a
            // quarter of the time 0.09 becomes about 0.017.
            return std::copysign(1 - rest * rest, fromMiddle) / 2 + 0.5f;
        }
        default:
            return time;
    }
}
