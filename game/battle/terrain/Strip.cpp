/*
 * Grows a textured band by one pair of points at a time and reads its outline back. Each Add
 * stores the pair twice, once to end the stretch before it and once to begin the next.
 */
#include "Strip.h"

void Strip::Add(const Vector3& lower, const Vector3& upper) {
    const int stretch = static_cast<int>(vertices.size() / 4);
    const auto add = [&](int part) {
        const float u = static_cast<float>(part) / stretchesPerTexture;
        const int first = static_cast<int>(vertices.size());
        vertices.insert(vertices.end(), {lower, upper});
        textureUV.insert(textureUV.end(), {{u, 0.0f}, {u, 1.0f}});
        if (first > 0) {
            indices.insert(indices.end(), {first - 2, first - 1, first, first, first - 1, first + 1});
        }
    };
    // With 4 stretches per texture, the fifth pair ends at u = 1 and begins again at u = 0. A
    // single shared pair would draw the texture backwards there.
    add((stretch + stretchesPerTexture - 1) % stretchesPerTexture + 1);
    add(stretch % stretchesPerTexture);
}

std::vector<Vector2> Strip::Outline() const {
    std::vector<Vector2> outline(vertices.size());
    for (size_t i = 0; i < vertices.size() / 2; ++i) {
        outline[i] = XY(vertices[2 * i]);
        outline[vertices.size() - 1 - i] = XY(vertices[2 * i + 1]);
    }
    return outline;
}
