/*
 * Moves a volume factor in a straight line between 0 and 1 as Elapse is called; a fade begun
 * during another starts from the present value, so the volume doesn't jump.
 */
#pragma once

#include "Math.h"

// Swells and dies away, from wherever it is.
class SoundFader {
public:
    bool IsFading() const { return elapsed < fadeDuration; }
    float Fade() const {
        // Without a duration the target counts at once, which also avoids dividing by zero.
        return fadeDuration > 0 ? Lerp(initialValue, targetValue, elapsed / fadeDuration) : targetValue;
    }
    void FadeIn(float time) { Begin(IsFading() ? Fade() : 0, 1, time); }
    void FadeOut(float time) { Begin(IsFading() ? Fade() : 1, 0, time); }
    void Elapse(float seconds) { elapsed = std::min(elapsed + seconds, fadeDuration); }

private:
    void Begin(float from, float to, float time) {
        initialValue = from;
        targetValue = to;
        fadeDuration = std::max(time, 0.0f);
        elapsed = 0;
    }

    float fadeDuration = 0;
    float initialValue = 1;
    float targetValue = 1;
    float elapsed = 0;
};
