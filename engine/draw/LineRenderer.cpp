/*
 * Builds a band of triangles along a row of points. Draw drops repeated points, measures the whole
 * length, then writes four vertices across the band at each point and joins them to those of the
 * next. Widths and colours are looked up by the share of the length passed so far. GetBounds uses
 * the same distinct points, widened for corners.
 */
#include "LineRenderer.h"

#include "Batch.h"
#include "Transform.h"

COMPONENT(LineRenderer);

// How much farther than half its width a band may reach at a corner.
constexpr float SHARPEST_CORNER = 2.0f;
// Across a band: where it fades out over a pixel, so that slanted edges are smooth, and where it begins and ends.
constexpr uint32_t ACROSS = 4;

void LineRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(points, width, widthAlong, colorAlong);
}

// Without those that lie on the one before.
std::vector<Vector3> LineRenderer::DistinctPoints() const {
    std::vector<Vector3> line;
    for (const Vector3& point : points) {
        // Only x and y count: two points that differ just in z are one here. Thus each remaining
        // piece has a length and a direction, and Draw can divide by the total.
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
    // Three points, for example, take 12 vertices and 2 * 3 * 6 = 36 indices; the loop must fill
    // exactly that.
    const Batch::Room room = batch.Add(MaterialToDraw(), line.size() * ACROSS, (line.size() - 1) * (ACROSS - 1) * 6);
    auto index = room.indices.begin();
    float passed = 0;
    Vector2 sideBefore(0.0f);
    for (size_t i = 0; i < line.size(); ++i) {
        // The last point has no piece after it and keeps the side of the one before.
        Vector2 side = sideBefore;
        if (i + 1 < line.size()) {
            const Vector2 direction = Normalized(XY(line[i + 1] - line[i]));
            side = {-direction.y, direction.x};
        }
        const Vector2 middle = i == 0 ? side : Normalized(side + sideBefore);
        const float share = passed / length;
        const float half = width * widthMultiplier / 2 * (widthAlong.IsEmpty() ? 1.0f : widthAlong.Evaluate(share));
        // Lengthens the middle direction so that the band keeps its width around a corner: a right
        // angle gives 1 / 0.71, about 1.41. Turns beyond 120 degrees stop at 2, else their tips
        // would shoot far out.
        const Vector3 outward = WithZ(middle / std::max(glm::dot(middle, side), 1 / SHARPEST_CORNER));
        // A half width of 5 and a pixel size of 1 give 4.5 inside and 5.5 outside. Below one pixel
        // the inner edges meet in the middle.
        const Vector3 inner = outward * std::max(half - batch.pixelSize / 2, 0.0f);
        const Vector3 outer = outward * (half + batch.pixelSize / 2);
        const Color32 tint = Premultiplied(color * colorAlong.Evaluate(share)), nothing(0, 0, 0, 0);
        const Batch::Vertex across[ACROSS] = {{line[i] + outer, {share, 1}, {}, nothing},
                                              {line[i] + inner, {share, 1}, {}, tint},
                                              {line[i] - inner, {share, 0}, {}, tint},
                                              {line[i] - outer, {share, 0}, {}, nothing}};
        std::copy(std::begin(across), std::end(across), &room.vertices[i * ACROSS]);
        if (i + 1 < line.size()) {
            for (uint32_t part = 0; part + 1 < ACROSS; ++part) {
                const uint32_t first = room.firstVertex + static_cast<uint32_t>(i) * ACROSS + part;
                const uint32_t next = first + ACROSS;
                const uint32_t corners[] = {first, first + 1, next, next, first + 1, next + 1};
                index = std::copy(std::begin(corners), std::end(corners), index);
            }
            passed += Length(XY(line[i + 1] - line[i]));
        }
        sideBefore = side;
    }
}
