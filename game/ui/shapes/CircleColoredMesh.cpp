/*
 * Builds a disc as a fan of triangles around one centre corner, with a thin ring outside it that
 * fades to transparent.
 */
#include "CircleColoredMesh.h"

COMPONENT(CircleColoredMesh);

void CircleColoredMesh::Describe(Fields& fields) {
    DrawableMesh::Describe(fields);
    FIELDS(vertexCount);
    fields.Limit(&vertexCount, 4, 10000);
}

void CircleColoredMesh::UpdateMesh() {
    constexpr float SOFT_EDGE = 1.03f;
    // One of the corners counted is the centre: 10 leaves 9 around it, and the lower limit of 4
    // leaves a triangle.
    const uint32_t around = static_cast<uint32_t>(vertexCount) - 1;
    std::vector<Corner> corners = {{Vector2(0.0f), {}}};
    std::vector<uint32_t> triangles;
    for (uint32_t i = 0; i < around; ++i) {
        const Vector2 outwards = DirectionOf(90 - 360 * static_cast<float>(i) / static_cast<float>(around));
        corners.push_back({outwards * XY(scale), {}});
        corners.push_back({outwards * XY(scale) * SOFT_EDGE, Color().WithAlpha(0)});
        // Corner 0 is the centre, followed by pairs of a rim corner and a soft one. With 9 around,
        // the last step has here = 17 and next = 1, which closes the ring.
        const uint32_t here = 1 + 2 * i, next = 1 + 2 * ((i + 1) % around);
        triangles.insert(triangles.end(), {0, here, next, here, here + 1, next, next, here + 1, next + 1});
    }
    SetShape(std::move(corners), std::move(triangles));
}
