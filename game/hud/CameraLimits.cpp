/*
 * Keeps the middle of the view within the field, one axis at a time, and tells for a swipe past
 * the edge where the view springs back to and how far it is stretched.
 */
#include "CameraLimits.h"

float CameraLimits::ClosestScale() const {
    const float share = settings.minScale > 0 ? settings.scaleRangeOnBounce / settings.minScale : 0.0f;
    return std::min(settings.maxScale, settings.maxUserZoomScale) - share * settings.maxUserZoomScale;
}

namespace {

struct Axis {
    float position, springBack, stretch;
};

// With limits of 0 and 10 and swipe limits of -4 and 14, a position of 12 is held at 12, springs
// back to 10 and has a stretch of 2 / 4 = 0.5.
Axis ConstrainAxis(float position, float low, float high, float swipeLow, float swipeHigh) {
    const float inside = std::clamp(position, std::min(low, high), std::max(low, high));
    const float held = std::clamp(position, std::min(swipeLow, low), std::max(swipeHigh, high));
    const float zone = held < low ? low - swipeLow : swipeHigh - high;
    return {held, inside, zone > 0 ? std::abs(held - inside) / zone : 0.0f};
}

}  // namespace

CameraLimits::Result CameraLimits::Constrain(Vector2 position, float scale, bool isSwipe) const {
    if (settings.minScale <= 0) {
        return {position, position, {}};
    }
    // A closer view may come nearer to the edges of the field.
    const Vector2 view = widest * (std::clamp(scale, ClosestScale(), WidestScale()) / WidestScale());
    // A view 10 wide, where the widest is 20, may go 5 farther on either side.
    const Vector2 slack = glm::max((widest - view) * 0.5f, Vector2(0.0f));
    // Without a swipe the reach is 0, so the swipe limits equal the normal ones and nothing
    // stretches. A reach of 0.5 turns a limit of 0 and a swipe limit of -4 into -2.
    const float reach = isSwipe ? scale / settings.minScale : 0.0f;
    const auto stretched = [reach](float limit, float swipeLimit) { return limit + reach * (swipeLimit - limit); };

    const Axis x = ConstrainAxis(position.x, settings.minX - slack.x, settings.maxX + slack.x,
                                 stretched(settings.minX, settings.minSwipeX) - slack.x,
                                 stretched(settings.maxX, settings.maxSwipeX) + slack.x);
    const Axis y = ConstrainAxis(position.y, settings.minY - slack.y, settings.maxY + slack.y,
                                 stretched(settings.minY, settings.minSwipeY) - slack.y,
                                 stretched(settings.maxY, settings.maxSwipeY) + slack.y);
    return {{x.position, y.position}, {x.springBack, y.springBack}, {x.stretch, y.stretch}};
}
