/*
 * Fills the sprite's size with copies of its picture: a width of 250 over one of 100 gives 2.5, so
 * two whole tiles and a half one.
 */
#include "TiledSprite.h"

#include "SpritePainter.h"

COMPONENT(TiledSprite);

void TiledSprite::Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const {
    ForEachTile(UnscaledSize(sprite) / sprite.size,
                [&](const Rect& place, const Rect& picture) { painter.Add(place, picture); });
}
