#pragma once

#include "TiledSprite.h"

// A picture of the scenery. Where the ground covers it, it isn't drawn at all: nobody would see nearly half of it.
class BackgroundTile : public TiledSprite {
public:
    float groundHeight = -INFINITY;  // the lowest point of the surface, in the world

protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;
};
