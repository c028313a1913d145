#pragma once

#include "Sprite.h"

// A sprite of any size: its corners keep theirs, its edges are stretched along, its middle both ways.
class SlicedSprite : public Sprite {
protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;
    Vector2 OriginShare(const SpriteDefinition& sprite) const override;
    bool KeepsDetails() const override { return true; }

private:
    const SpriteSliceBorders& BordersOf(const SpriteDefinition& sprite) const;

    mutable SpriteSliceBorders borders;
    mutable const SpriteDefinition* ofBorders = nullptr;
};
