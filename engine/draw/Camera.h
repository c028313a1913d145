#pragma once

#include "Component.h"
#include "Layers.h"

// Shows the layers of its mask, looking along its forward direction. Its values count at once.
class Camera : public Component {
public:
    void Describe(Fields& fields);

    float orthographicSize = 621;  // half of the height that it sees, in units of the world
    float depth = 0;               // cameras draw in this order, later ones over earlier ones
    LayerMask cullingMask = LayerMask::All();
    Rect viewport{0, 0, 1, 1};  // part of the window, from the lower left
    bool clears = false;        // fills its part of the window first
    Color background{0, 0, 0, 1};

    float Aspect() const;
    // Half of the width and height that it sees.
    Vector2 HalfView() const;
    // Pixels from the lower left of the window; z is the distance from the camera.
    Vector3 WorldToScreen(const Vector3& point) const;
    Vector3 ScreenToWorld(const Vector3& pixel) const;
    Matrix4 ViewProjection() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // Its part of the window, in pixels.
    Rect PixelArea() const;
};
