#pragma once

#include "Material.h"
#include "Mesh.h"

// Makes one mesh of several.
class MeshJoiner {
public:
    // All its triangles, where `place` brings them, with the material's colour and parts of the textures.
    void Add(const Mesh& mesh, const Matrix4& place, const Color& color, const Material& material);
    // Before the first mesh, and wherever the next material begins.
    void BeginSubMesh() { triangles.emplace_back(); }
    void WriteTo(Mesh& mesh);

private:
    std::vector<Vector3> vertices;
    std::vector<Vector2> uv, uv2;
    std::vector<Color32> colors;
    std::vector<std::vector<uint32_t>> triangles;
};
