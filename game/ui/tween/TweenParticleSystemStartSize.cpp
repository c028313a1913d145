/*
 * Scales the range of start sizes of a particle system by its upper end. Each write measures the
 * ratio of the lower end to the upper one first, so the spread stays the same while the size
 * changes.
 */
#include "TweenParticleSystemStartSize.h"

#include "ParticleSystem.h"

COMPONENT(TweenParticleSystemStartSize);

void TweenParticleSystemStartSize::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginSize, endSize);
}

TweenParticleSystemStartSize* TweenParticleSystemStartSize::SetSize(SceneObject& object, float size, float duration) {
    return RunTo(object, size, duration, &TweenParticleSystemStartSize::beginSize,
                 &TweenParticleSystemStartSize::endSize, &TweenParticleSystemStartSize::CurrentSize);
}

float TweenParticleSystemStartSize::CurrentSize() const {
    const ParticleSystem* const particles = Get<ParticleSystem>();
    return particles ? particles->size.to : 0.0f;
}

void TweenParticleSystemStartSize::SetCurrentSize(float size) {
    if (ParticleSystem* const particles = Get<ParticleSystem>()) {
        // A range of 2 to 4 gives 0.5, so a size of 10 makes it 5 to 10. At an upper end of zero
        // there is no ratio to measure, and the last one stays.
        if (particles->size.to > 0) {
            smallest = particles->size.from / particles->size.to;
        }
        particles->size = {size * smallest, size};
    }
}

void TweenParticleSystemStartSize::TweenUpdateRuntime(float factor, bool) {
    SetCurrentSize(LerpUnclamped(beginSize, endSize, factor));
}
