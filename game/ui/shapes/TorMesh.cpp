/*
 * Builds a ring as a grid of corners: columns run around it, rows run outwards, one for each time
 * that TimesOf finds in the gradient. UpdateMesh builds from the current fields and hands the
 * result to SetShape. The two setters change a field first and then call it, so that the new shape
 * includes the change.
 */
#include "TorMesh.h"

#include "SizeHelper.h"

COMPONENT(TorMesh);

void TorMesh::Describe(Fields& fields) {
    DrawableMesh::Describe(fields);
    FIELDS(vertexCount, segmentAngle, startAngle, smallRadius, bigRadius, stretchSize, direction, gradientColors,
           smoothWidth);
    fields.Limit(&vertexCount, 0, 10000);
    fields.Limit(&segmentAngle, 0, 360);
    fields.Limit(&smoothWidth, 0);
}

Gradient TorMesh::WithSoftEdges() const {
    // With bigRadius 20 and smoothWidth 5 this is 5 / 25 = 0.2. A disc then stays opaque up to
    // time 0.8, which is radius 20, and fades out towards 25. Only a ring with a hole fades at its
    // inner edge too.
    const float soft = smoothWidth / (bigRadius + smoothWidth);
    const Color clear = Color().WithAlpha(0);
    const bool hasHole = smallRadius >= 0.1f;
    const Gradient edges({{0, hasHole ? clear : Color()}, {hasHole ? soft : 0, {}}, {1 - soft, {}}, {1, clear}});
    std::vector<Gradient::ColorKey> keys;
    for (const Gradient* gradient : {&gradientColors, &edges}) {
        for (const Gradient::ColorKey& key : gradient->Keys()) {
            keys.push_back({key.time, gradientColors.Evaluate(key.time).WithAlpha(edges.Evaluate(key.time).a)});
        }
    }
    // Both gradients may have a key at the same time. Such keys got equal colours above, so their
    // order doesn't matter.
    std::sort(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
    return Gradient(std::move(keys));
}

void TorMesh::SetBaseMeshColor(const Color& value) {
    std::vector<Gradient::ColorKey> keys = gradientColors.Keys();
    for (Gradient::ColorKey& key : keys) {
        key.color = value.WithAlpha(key.color.a);
    }
    gradientColors = Gradient(std::move(keys));
    UpdateMesh();
}

void TorMesh::SetBoundingBox(Vector2 value) {
    // With bigRadius 20 a box of (100, 30) gives (30, 0): a box that is too small doesn't shrink
    // the ring.
    const Vector2 stretch = glm::max(value / 2.0f - bigRadius, 0.0f);
    if (stretch != stretchSize) {
        stretchSize = stretch;
        UpdateMesh();
    }
}

void TorMesh::UpdateMesh() {
    const Gradient colors = smoothWidth > 0 ? WithSoftEdges() : gradientColors;
    const std::set<float> times = TimesOf(colors);
    const std::vector<float> rows(times.begin(), times.end());
    const uint32_t rowCount = static_cast<uint32_t>(rows.size());
    // With a vertexCount of 20 a whole ring gets 21 segments, a quarter 6. The 1 keeps the
    // division by stretchCount valid when vertexCount is 0.
    const uint32_t stretchCount = static_cast<uint32_t>(segmentAngle / 360 * static_cast<float>(vertexCount)) + 1;
    std::vector<Corner> corners;
    std::vector<uint32_t> triangles;
    for (uint32_t column = 0; column <= stretchCount; ++column) {
        const float part = static_cast<float>(column);
        const Vector2 outwards = DirectionOf(90 - startAngle - part * segmentAngle / static_cast<float>(stretchCount));
        for (uint32_t row = 0; row < rowCount; ++row) {
            const float radius = Lerp(smallRadius, bigRadius + static_cast<float>(smoothWidth), rows[row]);
            // A stretchSize of (30, 0) moves (-12, 16) to (-42, 16). The centre of a disc has sign
            // 0 and stays.
            const Vector2 place = outwards * radius + glm::sign(outwards * radius) * stretchSize;
            const float time = direction == GradientDirection::Radial ? rows[row] : part / (stretchCount + 1);
            if (column > 0 && row > 0) {
                // Taken before the corner is added, so `here` is its index, and `before` is the
                // same row one column back.
                const uint32_t here = static_cast<uint32_t>(corners.size()), before = here - rowCount;
                triangles.insert(triangles.end(), {before - 1, before, here - 1, here - 1, before, here});
            }
            corners.push_back({place * SizeHelper::HeightFactor(), colors.Evaluate(time)});
        }
    }
    SetShape(std::move(corners), std::move(triangles));
}
