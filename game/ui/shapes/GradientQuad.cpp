/*
 * Builds a rectangle from strips that are cut where the gradient has colour keys, so that blending
 * between the corners follows the gradient.
 */
#include "GradientQuad.h"

COMPONENT(GradientQuad);

void GradientQuad::Describe(Fields& fields) {
    DrawableMesh::Describe(fields);
    FIELDS(gradientDirection, gradientColors);
}

void GradientQuad::UpdateMesh() {
    std::set<float> times = TimesOf(gradientColors);
    // The ends are needed even without keys there: a single key at 0.5 gives 0, 0.5 and 1, and so
    // two strips.
    times.insert({0, 1});
    std::vector<Corner> corners;
    std::vector<uint32_t> triangles;
    for (const float time : times) {
        const uint32_t next = static_cast<uint32_t>(corners.size());
        for (const float across : {0.0f, 1.0f}) {
            const Vector2 share =
                gradientDirection == GradientDirectionEnum::Horizontal ? Vector2(time, across) : Vector2(across, time);
            corners.push_back({(share - 0.5f) * size, gradientColors.Evaluate(time)});
        }
        // The first pair of corners has no strip before it. At the second pair next is 2, which
        // gives the triangles 0, 1, 2 and 1, 3, 2.
        if (next > 0) {
            triangles.insert(triangles.end(), {next - 2, next - 1, next, next - 1, next + 1, next});
        }
    }
    SetShape(std::move(corners), std::move(triangles));
}
