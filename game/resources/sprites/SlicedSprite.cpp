#include "SlicedSprite.h"

#include "SpritePainter.h"

COMPONENT(SlicedSprite);

namespace {

// A stretch of one axis, as shares of the whole.
struct Span {
    float begin, end;

    float Length() const { return end - begin; }
};

// One axis of a picture, whose ends keep their size.
class Slices {
public:
    // `stretch` is the shown length by that of the drawing.
    Slices(float low, float high, float stretch)
        : stretch(stretch), picture{0, low, 1 - high, 1}, shown{0, low / stretch, 1 - high / stretch, 1} {
        if (shown[1] > shown[2]) {
            shown[1] = shown[2] = low / (low + high);
        }
    }

    Span Shown(size_t slice) const { return {shown[slice], shown[slice + 1]}; }

    // A middle that shrinks further would smear: what doesn't fit then is left out.
    Span Picture(size_t slice) const {
        constexpr float SMALLEST = 0.75f;  // of the size in which it is drawn
        const Span whole{picture[slice], picture[slice + 1]};
        const float room = Shown(slice).Length() * stretch / SMALLEST;
        const float excess = slice == 1 ? std::max(whole.Length() - room, 0.0f) : 0.0f;
        return {whole.begin + excess / 2, whole.end - excess / 2};
    }

    // Where a place of the picture is shown.
    float ToShown(float share) const {
        const size_t slice = share < picture[1] ? 0 : share > picture[2] ? 2 : 1;
        const float length = picture[slice + 1] - picture[slice];
        return LerpUnclamped(shown[slice], shown[slice + 1], length > 0 ? (share - picture[slice]) / length : 0.5f);
    }

private:
    float stretch;
    // Where the slices begin and end.
    std::array<float, 4> picture;
    std::array<float, 4> shown;
};

Slices Across(const SpriteSliceBorders& borders, float stretch) {
    return {borders.borderLeft, borders.borderRight, stretch};
}
Slices Up(const SpriteSliceBorders& borders, float stretch) {
    return {borders.borderBottom, borders.borderTop, stretch};
}

Rect RectOf(const Span& x, const Span& y) { return {x.begin, y.begin, x.Length(), y.Length()}; }

}  // namespace

const SpriteSliceBorders& SlicedSprite::BordersOf(const SpriteDefinition& sprite) const {
    if (ofBorders != &sprite) {
        ofBorders = &sprite;
        borders = Collection()->GetSliceBordersForSrite(Collection()->GetSpriteIdByName(sprite.name));
    }
    return borders;
}

Vector2 SlicedSprite::OriginShare(const SpriteDefinition& sprite) const {
    const Vector2 share = sprite.OriginShare();
    const Vector2 stretch = UnscaledSize(sprite) / sprite.size;
    return {Across(BordersOf(sprite), stretch.x).ToShown(share.x), Up(BordersOf(sprite), stretch.y).ToShown(share.y)};
}

void SlicedSprite::Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const {
    const Vector2 stretch = UnscaledSize(sprite) / sprite.size;
    const Slices across = Across(BordersOf(sprite), stretch.x);
    const Slices up = Up(BordersOf(sprite), stretch.y);
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Rect place = RectOf(across.Shown(column), up.Shown(row));
            if (place.width > 0 && place.height > 0) {
                painter.Add(place, RectOf(across.Picture(column), up.Picture(row)));
            }
        }
    }
}
