/*
 * Draws a sprite in three rows and three columns, so that the borders keep their size while the
 * middle stretches. Paint and OriginShare build the same Cuts from the borders and the stretch, so
 * the origin moves along with the part of the picture it lies on. The borders come from the
 * collection by the sprite's name and are remembered for the last sprite asked.
 */
#include "SlicedSprite.h"

#include "SpritePainter.h"

COMPONENT(SlicedSprite);

namespace {

// Where one axis of a picture is cut, and where the cuts lie once it is stretched, as shares of either.
struct Cuts {
    std::array<float, 4> picture;
    std::array<float, 4> shown;

    // `stretch` is the shown length by that of the drawing.
    Cuts(float low, float high, float stretch)
        : picture{0, low, 1 - high, 1}, shown{0, low / stretch, 1 - high / stretch, 1} {
        // Where both borders don't fit, the cuts would cross, so they meet at the point that
        // divides the length in the borders' proportion. With borders of 0.25 and a stretch of 0.4
        // they would lie at 0.625 and 0.375; both become 0.5.
        if (shown[1] > shown[2]) {
            shown[1] = shown[2] = low / (low + high);
        }
    }

    float ToShown(float share) const {
        const size_t i = share < picture[1] ? 0 : share > picture[2] ? 2 : 1;
        const float length = picture[i + 1] - picture[i];
        // Borders of 0.5 each leave no middle in the picture; a share of 0.5 then goes halfway
        // between the shown cuts instead of dividing by zero.
        return LerpUnclamped(shown[i], shown[i + 1], length > 0 ? (share - picture[i]) / length : 0.5f);
    }
};

Cuts Across(const SpriteSliceBorders& borders, float stretch) {
    return {borders.borderLeft, borders.borderRight, stretch};
}
Cuts Up(const SpriteSliceBorders& borders, float stretch) { return {borders.borderBottom, borders.borderTop, stretch}; }

}  // namespace

const SpriteSliceBorders& SlicedSprite::BordersOf(const SpriteDefinition& sprite) const {
    if (ofBorders != &sprite) {
        ofBorders = &sprite;
        borders = Collection()->GetSliceBordersForSrite(Collection()->GetSpriteIdByName(sprite.name));
    }
    return borders;
}

Vector2 SlicedSprite::OriginShare(const SpriteDefinition& sprite) const {
    const Vector2 share = Sprite::OriginShare(sprite);
    const Vector2 stretch = UnscaledSize(sprite) / sprite.size;
    return {Across(BordersOf(sprite), stretch.x).ToShown(share.x), Up(BordersOf(sprite), stretch.y).ToShown(share.y)};
}

void SlicedSprite::Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const {
    const Vector2 stretch = UnscaledSize(sprite) / sprite.size;
    const Cuts across = Across(BordersOf(sprite), stretch.x);
    const Cuts up = Up(BordersOf(sprite), stretch.y);
    const auto piece = [](const std::array<float, 4>& x, const std::array<float, 4>& y, size_t column, size_t row) {
        return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
    };
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Rect place = piece(across.shown, up.shown, column, row);
            if (place.width > 0 && place.height > 0) {
                painter.Add(place, piece(across.picture, up.picture, column, row));
            }
        }
    }
}
