#include "CameraLimits.h"

static constexpr float USUAL_ASPECT = 16.0f / 9;
static constexpr float NARROWEST = 4.0f / 3;  // that still shows the whole width: there is no more sky

Vector2 CameraLimits::HalfView(float scale, float aspect) {
    const float height = std::max(USUAL_ASPECT / std::max(aspect, NARROWEST), 1.0f);
    return Vector2(height * aspect, height) * (HALF_HEIGHT * scale);
}

float CameraLimits::ClosestScale() const {
    const float share = settings.minScale > 0 ? settings.scaleRangeOnBounce / settings.minScale : 0.0f;
    return std::min(settings.maxScale, settings.maxUserZoomScale) - share * settings.maxUserZoomScale;
}

namespace {

struct Axis {
    float position, springBack, stretch;
};

// What sees beyond both ends keeps to the lower one: there is more sky, but no more earth.
Axis ConstrainAxis(float position, float low, float high, float swipeLow, float swipeHigh) {
    high = std::max(low, high);
    const float inside = std::clamp(position, low, high);
    const float held = std::clamp(position, std::min(swipeLow, low), std::max(swipeHigh, high));
    const float zone = held < low ? low - swipeLow : swipeHigh - high;
    return {held, inside, zone > 0 ? std::abs(held - inside) / zone : 0.0f};
}

}  // namespace

CameraLimits::Result CameraLimits::Constrain(Vector2 position, float scale, float aspect, bool isSwipe) const {
    if (settings.minScale <= 0) {
        return {position, position, {}};
    }
    // The edges of the widest view stay the edges: a closer one may come nearer to them, and what sees more than it in
    // a narrow window sees more sky.
    const Vector2 view = HalfView(std::max(scale, ClosestScale()), aspect);
    Vector2 slack = HalfView(WidestScale(), std::max(aspect, USUAL_ASPECT)) - view;
    slack.x = std::max(slack.x, 0.0f);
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
