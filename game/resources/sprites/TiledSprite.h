#pragma once

#include "Sprite.h"

// A sprite that repeats its picture to fill its size, from the lower left corner; the last ones are cut off.
class TiledSprite : public Sprite {
public:
    // The parts of the whole place and of the picture that belong together, as shares, for so many pictures.
    template <class Lay>
    static void ForEachTile(Vector2 count, Lay lay) {
        for (float y = 0; y < count.y; ++y) {
            for (float x = 0; x < count.x; ++x) {
                const Vector2 part = glm::min(count - Vector2(x, y), Vector2(1.0f));
                lay(Rect{x / count.x, y / count.y, part.x / count.x, part.y / count.y}, Rect{0, 0, part.x, part.y});
            }
        }
    }

protected:
    void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const override;
    bool KeepsDetails() const override { return true; }
};
