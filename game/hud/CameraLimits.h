#pragma once

#include "CameraInfo.h"

// Where the centre of the battle camera may be, by how wide it sees. Beyond the normal limits lies a zone into which a
// swipe can stretch it.
class CameraLimits {
public:
    struct Result {
        Vector2 position{0.0f};
        Vector2 springBack{0.0f};  // the nearest place within the normal limits
        Vector2 stretch{0.0f};     // how deep it reaches into the zone, 0 to 1 on each axis
        bool IsStretched() const { return stretch != Vector2(0.0f); }
    };

    CameraLimits() = default;
    // `widestView` is what the camera sees at its widest scale.
    CameraLimits(const LevelCameraSettings& settings, Vector2 widestView) : settings(settings), widest(widestView) {}

    float WidestScale() const { return settings.minScale + settings.scaleRangeOnBounce; }
    float ClosestScale() const;
    Result Constrain(Vector2 position, float scale, bool isSwipe) const;

private:
    LevelCameraSettings settings;
    Vector2 widest{0.0f};
};
