/*
 * Draws a tiled picture without the part below the ground, cutting each tile at the covered share
 * of the whole height.
 */
#include "BackgroundTile.h"

#include "SpritePainter.h"

COMPONENT(BackgroundTile);

void BackgroundTile::Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const {
    const Bounds bounds = GetBounds();
    const float covered = (groundHeight - bounds.Min().y) / (2 * bounds.extents.y);
    ForEachTile(UnscaledSize(sprite) / sprite.size, [&](const Rect& place, const Rect& picture) {
        // Covered to 0.5, a tile from 0.4 to 0.8 loses its lowest quarter; place and picture are
        // cut alike, so nothing is squeezed.
        const float cut = std::clamp((covered - place.y) / place.height, 0.0f, 1.0f);
        const auto above = [cut](const Rect& whole) {
            return Rect{whole.x, whole.y + cut * whole.height, whole.width, (1 - cut) * whole.height};
        };
        painter.Add(above(place), above(picture));
    });
}
