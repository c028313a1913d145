/*
 * Holds the geometry of a mesh and measures its bounds only when asked. SetVertices and Clear mark
 * them as unknown, and the next GetBounds goes through the vertices again.
 */
#include "Mesh.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<Mesh>(); });

const std::vector<uint32_t>& Mesh::Triangles(size_t subMesh) const {
    // Static, so that the returned reference stays valid.
    static const std::vector<uint32_t> NONE;
    return subMesh < triangles.size() ? triangles[subMesh] : NONE;
}

void Mesh::SetVertices(std::vector<Vector3> values) {
    vertices = std::move(values);
    areBoundsKnown = false;
}

void Mesh::SetTriangles(std::vector<uint32_t> indices, size_t subMesh) {
    // Only grows: writing sub-mesh 2 of a mesh that has one leaves an empty sub-mesh 1 between.
    triangles.resize(std::max(triangles.size(), subMesh + 1));
    triangles[subMesh] = std::move(indices);
}

void Mesh::Clear() {
    vertices.clear();
    uv.clear();
    uv2.clear();
    colors.clear();
    triangles.assign(1, {});
    areBoundsKnown = false;
}

const Bounds& Mesh::GetBounds() const {
    if (!areBoundsKnown) {
        bounds = {};
        if (!vertices.empty()) {
            Vector3 min = vertices[0], max = vertices[0];
            for (const Vector3& vertex : vertices) {
                min = glm::min(min, vertex);
                max = glm::max(max, vertex);
            }
            bounds = Bounds::FromMinMax(min, max);
        }
        areBoundsKnown = true;
    }
    return bounds;
}
