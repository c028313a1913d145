#include "LineRenderer.h"

#include "Batch.h"
#include "Transform.h"

COMPONENT(LineRenderer);

// How much farther than half its width a band may reach at a corner.
constexpr float SHARPEST_CORNER = 2.0f;

void LineRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(points, width, widthAlong, colorAlong);
}

// Without those that lie on the one before.
std::vector<Vector3> LineRenderer::DistinctPoints() const {
    std::vector<Vector3> line;
    for (const Vector3& point : points) {
        if (line.empty() || Length(XY(point - line.back())) > 1e-3f) {
            line.push_back(point);
        }
    }
    return line;
}

Bounds LineRenderer::GetBounds() const {
    const std::vector<Vector3> line = DistinctPoints();
    if (line.empty()) {
        return {Position(), Vector3(0.0f)};
    }
    Vector3 min = line[0], max = line[0];
    for (const Vector3& point : line) {
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    const Vector3 border = Vector3(width, width, 0) * widthMultiplier * SHARPEST_CORNER;
    return Bounds::FromMinMax(min - border, max + border);
}

void LineRenderer::Draw(Batch& batch) {
    const std::vector<Vector3> line = DistinctPoints();
    if (line.size() < 2) {
        return;
    }
    float length = 0;
    for (size_t i = 1; i < line.size(); ++i) {
        length += Length(XY(line[i] - line[i - 1]));
    }
    const Batch::Room room = batch.Add(MaterialToDraw(), line.size() * 2, (line.size() - 1) * 6);
    float passed = 0;
    Vector2 sideBefore(0.0f);
    for (size_t i = 0; i < line.size(); ++i) {
        Vector2 side = sideBefore;
        if (i + 1 < line.size()) {
            const Vector2 direction = Normalized(XY(line[i + 1] - line[i]));
            side = {-direction.y, direction.x};
        }
        const Vector2 middle = i == 0 ? side : Normalized(side + sideBefore);
        const float share = passed / length;
        const float half = width * widthMultiplier / 2 * (widthAlong.IsEmpty() ? 1.0f : widthAlong.Evaluate(share));
        const Vector3 reach = WithZ(middle * half / std::max(glm::dot(middle, side), 1 / SHARPEST_CORNER));
        const Color32 tint = Premultiplied(color * colorAlong.Evaluate(share));
        room.vertices[i * 2] = {line[i] + reach, {share, 1}, {}, tint};
        room.vertices[i * 2 + 1] = {line[i] - reach, {share, 0}, {}, tint};
        if (i + 1 < line.size()) {
            const uint32_t first = room.firstVertex + static_cast<uint32_t>(i) * 2;
            const uint32_t corners[] = {first, first + 1, first + 2, first + 2, first + 1, first + 3};
            std::copy(std::begin(corners), std::end(corners), &room.indices[i * 6]);
            passed += Length(XY(line[i + 1] - line[i]));
        }
        sideBefore = side;
    }
}
