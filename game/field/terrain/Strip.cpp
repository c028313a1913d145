/*
 * Builds a band's vertices and texture coordinates pair by pair, from left to right along the
 * texture.
 */
#include "Strip.h"

void Strip::Add(const Vector3& lower, const Vector3& upper) {
    const int pair = static_cast<int>(vertices.size() / 4);
    // With 3 stretches per texture, pair 3 ends the stretch before it at u = 1 and begins the next
    // at 0; a single shared vertex couldn't hold both.
    const int endOfLast = (pair + stretchesPerTexture - 1) % stretchesPerTexture + 1;
    for (const int part : {endOfLast, pair % stretchesPerTexture}) {
        const float u = static_cast<float>(part) / stretchesPerTexture;
        vertices.insert(vertices.end(), {lower, upper});
        textureUV.insert(textureUV.end(), {{u, 0.0f}, {u, 1.0f}});
    }
}

std::vector<Vector2> Strip::Outline() const {
    std::vector<Vector2> outline;
    for (size_t i = 0; i < vertices.size(); i += 4) {
        outline.push_back(XY(vertices[i]));
    }
    for (size_t i = vertices.size(); i > 0; i -= 4) {
        outline.push_back(XY(vertices[i - 3]));
    }
    return outline;
}
