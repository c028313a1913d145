#pragma once

#include "Tweener.h"

// Changes how large the particles of its object start.
class TweenParticleSystemStartSize : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from the size that they have.
    static TweenParticleSystemStartSize* SetSize(SceneObject& object, float size, float duration);

    float beginSize = 0;
    float endSize = 1;

    // That of the largest; the others keep their share of it.
    float CurrentSize() const;
    void SetCurrentSize(float size);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;

private:
    float smallest = 1;  // as a share of the largest, kept for when they grow from nothing
};
