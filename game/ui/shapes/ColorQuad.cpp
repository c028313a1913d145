/*
 * Builds a rectangle around its middle from two triangles that share the diagonal between corners
 * 1 and 2.
 */
#include "ColorQuad.h"

COMPONENT(ColorQuad);

void ColorQuad::UpdateMesh() {
    std::vector<Corner> corners;
    for (const Vector2& share : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 0), Vector2(1, 1)}) {
        corners.push_back({(share - 0.5f) * size, {}});
    }
    SetShape(std::move(corners), {0, 1, 2, 1, 3, 2});
}
