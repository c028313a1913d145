/*
 * Converts between the world, the window's pixels and the card's range of -1 to 1 for a camera
 * without perspective. The results are worked out anew from the window's size, the viewport and
 * orthographicSize at each call. While enabled, the camera is in its world's DrawSystem.
 */
#include "Camera.h"

#include "DrawSystem.h"
#include "Screen.h"
#include "Transform.h"

COMPONENT(Camera);

void Camera::Describe(Fields& fields) { FIELDS(orthographicSize, depth, cullingMask, viewport, clears, background); }

void Camera::OnEnable() { Owner().GetWorld().System<DrawSystem>().Add(*this); }
void Camera::OnDisable() { Owner().GetWorld().System<DrawSystem>().Remove(*this); }

Rect Camera::PixelArea() const {
    const float width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    // At least one pixel each way, so that Aspect and ScreenToWorld never divide by zero.
    return {viewport.x * width, viewport.y * height, std::max(viewport.width * width, 1.0f),
            std::max(viewport.height * height, 1.0f)};
}

float Camera::Aspect() const { return PixelArea().width / PixelArea().height; }

Vector2 Camera::HalfView() const {
    const float halfHeight = std::max(orthographicSize, 1e-3f);
    return {halfHeight * Aspect(), halfHeight};
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
    const Vector3 seen = GetTransform().DirectionToLocal(point - Position());
    const Rect area = PixelArea();
    // With a full window of 1000 x 500 and a half view of 500 x 250, a point 100 to the right
    // lands at 500 + 100 / 500 * 1000 * 0.5 = 600.
    return WithZ(area.Center() + XY(seen) / HalfView() * area.Size() * 0.5f, seen.z);
}

Vector3 Camera::ScreenToWorld(const Vector3& pixel) const {
    const Rect area = PixelArea();
    const Vector2 seen = (XY(pixel) - area.Center()) / area.Size() * 2.0f * HalfView();
    return Position() + GetTransform().DirectionToWorld(WithZ(seen, pixel.z));
}

Matrix4 Camera::ViewProjection() const {
    const Matrix4 turnBack = glm::mat4_cast(glm::inverse(GetTransform().Rotation()));
    const Matrix4 moveBack = glm::translate(Matrix4(1.0f), -Position());
    const Vector2 half = HalfView();
    // Applied from right to left. The zero flattens depth, so distance cuts nothing off.
    return glm::scale(Matrix4(1.0f), Vector3(1 / half.x, 1 / half.y, 0)) * turnBack * moveBack;
}
