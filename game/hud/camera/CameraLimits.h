#pragma once

#include "CameraInfo.h"

// What the battle camera sees, and where its centre may be. Beyond the normal limits lies a zone into which a swipe can
// stretch it.
//
// The limits are made for a window of 16 to 9. A narrower one shows as much of the field's width, and more sky above
// it: whoever is framed is in the picture. Only one that is higher than 3 to 4 shows less of the field.
class CameraLimits {
public:
    struct Result {
        Vector2 position{0.0f};
        Vector2 springBack{0.0f};  // the nearest place within the normal limits
        Vector2 stretch{0.0f};     // how deep it reaches into the zone, 0 to 1 on each axis
        bool IsStretched() const { return stretch != Vector2(0.0f); }
    };

    // Half of the height that is seen at scale 1.
    static constexpr float HALF_HEIGHT = 621;

    CameraLimits() = default;
    explicit CameraLimits(const LevelCameraSettings& settings) : settings(settings) {}

    // Half of what a window sees, by its width to its height.
    static Vector2 HalfView(float scale, float aspect);

    float WidestScale() const { return settings.minScale + settings.scaleRangeOnBounce; }
    float ClosestScale() const;
    Result Constrain(Vector2 position, float scale, float aspect, bool isSwipe) const;

private:
    LevelCameraSettings settings;
};
