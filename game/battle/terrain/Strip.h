#pragma once

#include <vector>

#include "Math.h"

// The mesh of a textured band between two lines. Every pair of points is there twice, so that each stretch between
// two pairs has its own part of the texture.
struct Strip {
    // How many stretches share one width of the texture.
    int stretchesPerTexture = 1;

    std::vector<Vector3> vertices;  // lower and upper point in turn
    std::vector<Vector2> textureUV;
    std::vector<int> indices;

    void Add(const Vector3& lower, const Vector3& upper);
    // Around the band: along its lower edge, and back along the upper one.
    std::vector<Vector2> Outline() const;
};
