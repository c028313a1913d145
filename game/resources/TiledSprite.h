#pragma once

#include "Sprite.h"

// A sprite that repeats its picture to fill its size, from the lower left corner; the last ones are cut off.
class TiledSprite : public Sprite {
public:
    void Describe(Fields& fields) { Sprite::Describe(fields); }

protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;
    bool KeepsDetails() const override { return true; }
};
