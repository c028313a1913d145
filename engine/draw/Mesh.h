#pragma once

#include <vector>

#include "Color.h"
#include "Resources.h"

// Triangles, written at run time or read from a JSON file with these fields. Texture coordinates run from 0 to 1, v
// upwards.
class Mesh : public Asset {
public:
    void Describe(Fields& fields) { FIELDS(vertices, uv, uv2, colors, triangles); }

    const std::vector<Vector3>& Vertices() const { return vertices; }
    const std::vector<Vector2>& UV() const { return uv; }
    const std::vector<Vector2>& UV2() const { return uv2; }
    const std::vector<Color32>& Colors() const { return colors; }
    // Three indices a triangle; each sub-mesh is drawn with the renderer's material of the same number.
    const std::vector<uint32_t>& Triangles(size_t subMesh = 0) const;
    size_t SubMeshCount() const { return triangles.size(); }

    // Missing texture coordinates are 0, missing colours white. Indices beyond the vertices are not drawn.
    void SetVertices(std::vector<Vector3> values);
    void SetUV(std::vector<Vector2> values) { uv = std::move(values); }
    void SetUV2(std::vector<Vector2> values) { uv2 = std::move(values); }
    void SetColors(std::vector<Color32> values) { colors = std::move(values); }
    void SetTriangles(std::vector<uint32_t> indices, size_t subMesh = 0);
    void SetSubMeshCount(size_t count) { triangles.resize(count); }
    void Clear();

    const Bounds& GetBounds() const;

private:
    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;
    std::vector<Vector2> uv2;
    std::vector<Color32> colors;
    std::vector<std::vector<uint32_t>> triangles{1};
    mutable Bounds bounds;
    mutable bool areBoundsKnown = false;
};
