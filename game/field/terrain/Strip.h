#pragma once

#include <cstdint>
#include <vector>

#include "Math.h"

// The mesh of a textured band between two lines. Each stretch between two pairs of points has its own part of the
// texture.
class Strip {
public:
    // So many stretches share one width of the texture.
    explicit Strip(int stretchesPerTexture = 1) : stretchesPerTexture(stretchesPerTexture) {}

    void Add(const Vector3& lower, const Vector3& upper);

    int StretchCount() const { return std::max(static_cast<int>(vertices.size() / 4) - 1, 0); }
    // Where the lines of a stretch begin; the one after the last gives their ends.
    const Vector3& Lower(int stretch) const { return vertices[4 * stretch]; }
    const Vector3& Upper(int stretch) const { return vertices[4 * stretch + 1]; }
    const std::vector<Vector3>& Vertices() const { return vertices; }
    const std::vector<Vector2>& TextureUV() const { return textureUV; }
    // Two triangles for each stretch.
    template <class IsWanted>
    std::vector<uint32_t> Triangles(IsWanted isWanted) const {
        std::vector<uint32_t> triangles;
        for (int i = 0; i < StretchCount(); ++i) {
            if (isWanted(i)) {
                const uint32_t first = 4 * i + 2;
                triangles.insert(triangles.end(), {first, first + 1, first + 2, first + 2, first + 1, first + 3});
            }
        }
        return triangles;
    }
    // Around the band: along its lower edge, and back along the upper one.
    std::vector<Vector2> Outline() const;

private:
    int stretchesPerTexture;
    std::vector<Vector3> vertices;  // lower and upper point; every pair twice, for the stretch before and after it
    std::vector<Vector2> textureUV;
};
