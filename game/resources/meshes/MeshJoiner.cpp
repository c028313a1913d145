/*
 * Collects the vertices, texture coordinates, colours and triangles of several meshes and hands
 * them over as one. BeginSubMesh must come before the first Add, since triangles go to the latest
 * sub-mesh. WriteTo moves the lists out, so a joiner serves for one mesh.
 */
#include "MeshJoiner.h"

void MeshJoiner::Add(const Mesh& mesh, const Matrix4& place, const Color& color, const Material& material) {
    const size_t first = vertices.size(), count = mesh.Vertices().size();
    for (const Vector3& vertex : mesh.Vertices()) {
        vertices.emplace_back(place * Vector4(vertex, 1.0f));
    }
    // Keeps every list as long as the vertices: surplus values are cut, and a list that is too
    // short is replaced as a whole by default values.
    const auto append = [&]<class T>(std::vector<T>& list, const std::vector<T>& values) {
        if (values.size() >= count) {
            list.insert(list.end(), values.begin(), values.begin() + static_cast<std::ptrdiff_t>(count));
        }
        list.resize(first + count);
    };
    append(uv, mesh.UV());
    append(uv2, mesh.UV2());
    append(colors, mesh.Colors());
    const Color tint = color * material.color;
    for (size_t i = first; i < colors.size(); ++i) {
        // With scale 0.5 and offset 0.5, a coordinate of 0 becomes 0.5 and 1 stays 1.
        uv[i] = uv[i] * material.textureScale + material.textureOffset;
        uv2[i] = uv2[i] * material.secondTextureScale + material.secondTextureOffset;
        colors[i] = Color(colors[i]) * tint;
    }
    for (size_t subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) {
        const std::vector<uint32_t>& indices = mesh.Triangles(subMesh);
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            // Beyond its own vertices lie those of the next mesh.
            if (std::max({indices[i], indices[i + 1], indices[i + 2]}) < count) {
                for (size_t corner = 0; corner < 3; ++corner) {
                    // Indices shift by the vertices that were there before: after a mesh of 4,
                    // index 2 becomes 6.
                    triangles.back().push_back(static_cast<uint32_t>(first) + indices[i + corner]);
                }
            }
        }
    }
}

void MeshJoiner::WriteTo(Mesh& mesh) {
    mesh.SetVertices(std::move(vertices));
    mesh.SetUV(std::move(uv));
    mesh.SetUV2(std::move(uv2));
    mesh.SetColors(std::move(colors));
    mesh.SetSubMeshCount(triangles.size());
    for (size_t i = 0; i < triangles.size(); ++i) {
        mesh.SetTriangles(std::move(triangles[i]), i);
    }
}
