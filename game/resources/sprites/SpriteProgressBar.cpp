/*
 * Draws the filled share of a sprite as quads whose corners are shares of its place. Paint takes
 * the clamped fill, snaps it to whole units for a straight bar, lets FillShape cut the quads, and
 * then maps each corner to a point of the object and one of the picture.
 */
#include "SpriteProgressBar.h"

#include "SpritePainter.h"
#include "SpriteRoundShiftExtentions.h"

COMPONENT(SpriteProgressBar);

void SpriteProgressBar::Describe(Fields& fields) {
    Sprite::Describe(fields);
    FIELDS(fillDirection, fillAmount, invert, rotated);
}

void SpriteProgressBar::SetFillAmount(int count, int needed) {
    // The quotient may exceed 1, as with 5 of 4; FillAmount clamps it when it is read.
    fillAmount = needed > 0 ? static_cast<float>(count) / static_cast<float>(needed) : 1.0f;
}

void SpriteProgressBar::Paint(const SpritePainter& painter, const SpriteDefinition&) const {
    const Rect& place = painter.Place();
    const bool isStraight = fillDirection == FillDirection::Horizontal || fillDirection == FillDirection::Vertical;
    const bool isSnapping = !isRoundShiftDisabled;
    float fill = FillAmount();
    if (isSnapping && isStraight) {
        // The visible length becomes a whole number of units.
        const float length = std::abs(fillDirection == FillDirection::Horizontal ? place.width : place.height);
        // For a length of 50, a fill of 0.33 is 16.5 units: 16 and a fill of 0.32, or inverted 17
        // and 0.34.
        fill = (invert ? std::ceil(fill * length) : std::floor(fill * length)) / length;
    }
    for (const FillShape::Quad& shares : FillShape::Of(fillDirection, fill, invert)) {
        SpritePainter::Corners points, picture;
        for (size_t i = 0; i < shares.size(); ++i) {
            Vector3 point(place.x + place.width * shares[i].x, place.y + place.height * shares[i].y, 0);
            if (isSnapping) {
                point = (isStraight ? SpriteRoundShiftExtentions::RoundVector(point)
                                    : SpriteRoundShiftExtentions::FloorVector(point)) -
                        TotalShift();
            }
            points[i] = XY(point);
            // The quarter turn touches the picture alone: corner (0, 0) takes (1, 0) of it, and
            // corner (1, 0) takes (1, 1).
            picture[i] = rotated ? Vector2(1 - shares[i].y, shares[i].x) : shares[i];
        }
        painter.Add(points, picture);
    }
}
