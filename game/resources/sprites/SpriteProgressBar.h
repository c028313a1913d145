#pragma once

#include "FillShape.h"
#include "Sprite.h"

// A sprite that shows only a share of its picture: a bar, or a wedge that sweeps a quarter, half or whole turn.
class SpriteProgressBar : public Sprite {
public:
    void Describe(Fields& fields);

    FillDirection fillDirection = FillDirection::Radial360;
    bool invert = false;   // from the right, from above, or the other way round
    bool rotated = false;  // turns the picture by a quarter

    // Always within 0..1.
    float FillAmount() const { return Clamp01(fillAmount); }
    void SetFillAmount(float value) { fillAmount = value; }
    // So many of those that are needed; full when none are.
    void SetFillAmount(int count, int needed);

protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;

private:
    float fillAmount = 1;
};
