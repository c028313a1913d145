#pragma once

#include "Sprite.h"

enum class FillDirection { Horizontal = 0, Vertical = 1, Radial90 = 2, Radial180 = 3, Radial360 = 4 };

// A sprite that shows only a share of its picture: a bar, or a wedge that sweeps a quarter, half or whole turn.
class SpriteProgressBar : public Sprite {
public:
    static void Describe(Fields<SpriteProgressBar>& fields);

    FillDirection fillDirection = FillDirection::Radial360;
    bool invert = false;   // from the right, from above, or the other way round
    bool rotated = false;  // turns the picture by a quarter

    float FillAmount() const { return fillAmount; }
    // Held to 0..1.
    void SetFillAmount(float value) { fillAmount = Clamp01(value); }

protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;

private:
    float fillAmount = 1;
};
