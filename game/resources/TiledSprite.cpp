#include "TiledSprite.h"

#include "SpritePainter.h"

COMPONENT(TiledSprite);

void TiledSprite::Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const {
    const Vector2 count = UnscaledSize(sprite) / sprite.size;  // the last one of a row or column may be a part
    for (float y = 0; y < count.y; ++y) {
        for (float x = 0; x < count.x; ++x) {
            const Vector2 part = glm::min(count - Vector2(x, y), Vector2(1.0f));
            painter.Add({x / count.x, y / count.y, part.x / count.x, part.y / count.y}, {0, 0, part.x, part.y});
        }
    }
}
