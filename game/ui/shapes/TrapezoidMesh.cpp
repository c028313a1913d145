/*
 * Builds a trapezoid from two loops of four corners, an opaque inner one and a transparent rim
 * around it. The inner loop is filled, and a strip of triangles joins it to the rim, where the
 * edges fade.
 */
#include "TrapezoidMesh.h"

#include "SizeHelper.h"

COMPONENT(TrapezoidMesh);

void TrapezoidMesh::Describe(Fields& fields) {
    DrawableMesh::Describe(fields);
    FIELDS(topWidth, bottomWidth, height, smoothFactorX, smoothFactorY);
}

void TrapezoidMesh::UpdateMesh() {
    std::vector<Corner> corners;
    for (const bool isRim : {false, true}) {
        // The rim lies outside the given size: with a bottomWidth of 200 and a factor of 0.01, x
        // goes from 100 to 101.
        const Vector2 reach = isRim ? Vector2(1 + smoothFactorX, 1 + smoothFactorY) : Vector2(1.0f);
        for (const Vector2& corner : {Vector2(-bottomWidth, -height), Vector2(-topWidth, height),
                                      Vector2(topWidth, height), Vector2(bottomWidth, -height)}) {
            corners.push_back({corner / 2.0f * reach * SizeHelper::HeightFactor(), Color().WithAlpha(isRim ? 0 : 1)});
        }
    }
    std::vector<uint32_t> triangles{0, 2, 1, 0, 3, 2};
    // Corner i + 4 is the rim's partner of corner i. The remainder closes the strip from corner 3
    // back to 0.
    for (uint32_t i = 0; i < 4; ++i) {
        const uint32_t next = (i + 1) % 4;
        triangles.insert(triangles.end(), {i, next, i + 4, next, next + 4, i + 4});
    }
    SetShape(std::move(corners), std::move(triangles));
}
