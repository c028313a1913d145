/*
 * Turns the coloured corners of a shape into a mesh, moved so that the anchored side or corner
 * lies at the object's origin.
 */
#include "DrawableMesh.h"

void DrawableMesh::SetShape(std::vector<Corner> corners, std::vector<uint32_t> triangles) {
    // The bounds start at zero, so they include that point even if all corners lie to one side of
    // it.
    Vector2 min(0.0f), max(0.0f);
    for (const Corner& corner : corners) {
        min = glm::min(min, corner.place);
        max = glm::max(max, corner.place);
    }
    const Vector2 share = anchor == SpriteAnchor::Origin ? Vector2(0.5f) : ShareOf(anchor);
    // A middle share means no shift, even for a lopsided shape: from -20 to 60, a share of 0.5
    // changes nothing, while 1 moves the side at 60 to 0.
    const auto sideOf = [](float from, float to, float part) { return part == 0.5f ? 0 : Lerp(from, to, part); };
    const Vector2 origin(sideOf(min.x, max.x, share.x), sideOf(min.y, max.y, share.y));

    std::vector<Vector3> vertices;
    std::vector<Color32> colors;
    for (const Corner& corner : corners) {
        vertices.push_back(WithZ(corner.place - origin));
        colors.emplace_back(corner.color);
    }
    SetMeshUV(std::vector<Vector2>(corners.size(), Vector2(0.5f)));
    SetMeshVertices(std::move(vertices));
    SetMeshColors32(std::move(colors));
    SetMeshTriangles(std::move(triangles));
}

std::set<float> DrawableMesh::TimesOf(const Gradient& gradient) {
    std::set<float> times;
    for (const Gradient::ColorKey& key : gradient.Keys()) {
        // Times outside the range move to its ends; the set sorts them and merges equal ones.
        times.insert(Clamp01(key.time));
    }
    return times;
}
