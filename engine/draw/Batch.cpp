/*
 * Gathers triangles in two arrays and notes which run of indices belongs to which draw call. Add
 * hands out room that the caller fills afterwards, so the material's tint, scales and offsets
 * can't be applied yet: they wait until the next Add or Finish. Until then the material must stay
 * alive and unchanged, and the last one needs a Finish of its own. Clear resets the counts but
 * keeps the memory.
 */
#include "Batch.h"

namespace {

// Room for `count` more.
template <class T>
std::span<T> Extend(std::vector<T>& list, size_t& used, size_t count) {
    if (list.size() < used + count) {
        // Growing may move the array, which ends the spans given out before. With 100 places, 98
        // used and 4 wanted, it grows to 200.
        list.resize(std::max(used + count, list.size() * 2));
    }
    const std::span<T> room(list.data() + used, count);
    used += count;
    return room;
}

// A second texture is reason enough, so its scale and offset aren't compared here.
bool NeedsFinish(const Material& material) {
    return material.color != Color() || material.textureScale != Vector2(1.0f) ||
           material.textureOffset != Vector2(0.0f) || material.secondTexture;
}

}  // namespace

Batch::Room Batch::Add(const Material& material, size_t vertexCountToAdd, size_t indexCountToAdd) {
    // Must run before vertexCount grows, since it takes the vertices up to that count for the
    // previous material's.
    Finish();
    const Look look{material.texture, material.secondTexture, material.mask};
    if (calls.empty() || calls.back().look != look) {
        calls.push_back({look, indexCount, 0});
    }
    calls.back().indexCount += indexCountToAdd;
    if (NeedsFinish(material)) {
        unfinished = &material;
        firstUnfinished = vertexCount;
    }
    const uint32_t firstVertex = static_cast<uint32_t>(vertexCount);
    return {Extend(vertices, vertexCount, vertexCountToAdd), Extend(indices, indexCount, indexCountToAdd), firstVertex};
}

std::span<Batch::Vertex> Batch::AddQuad(const Material& material) {
    const Room room = Add(material, 4, 6);
    const uint32_t corners[] = {0, 1, 2, 0, 2, 3};
    for (size_t i = 0; i < 6; ++i) {
        room.indices[i] = room.firstVertex + corners[i];
    }
    return room.vertices;
}

void Batch::AddMesh(const Mesh& mesh, size_t subMesh, const Material& material, const Matrix4& world,
                    const Color& color) {
    const std::vector<uint32_t>& triangles = mesh.Triangles(subMesh);
    if (triangles.size() < 3) {
        return;
    }
    const auto [lowest, highest] = std::minmax_element(triangles.begin(), triangles.end());
    const size_t first = *lowest;
    // Only vertices between the lowest and the highest index are copied: indices 10 to 13 take
    // four. An index past the mesh's vertices doesn't stretch the range.
    const size_t end = std::min(*highest + size_t{1}, mesh.Vertices().size());
    if (first >= end) {
        return;
    }
    const Room room = Add(material, end - first, triangles.size() / 3 * 3);
    for (size_t i = 0; i < room.indices.size(); i += 3) {
        const uint32_t* const corners = &triangles[i];
        const bool isUsable = corners[0] < end && corners[1] < end && corners[2] < end;
        for (size_t corner = 0; corner < 3; ++corner) {
            // A triangle with an index past the end shrinks to a single point, so the index count
            // given to Add stays right.
            const uint32_t vertex = isUsable ? corners[corner] - static_cast<uint32_t>(first) : 0;
            room.indices[i + corner] = room.firstVertex + vertex;
        }
    }
    // An array that ends too early is ignored as a whole.
    const bool hasUV = mesh.UV().size() >= end, hasUV2 = mesh.UV2().size() >= end,
               hasColors = mesh.Colors().size() >= end;
    const Color plain = Premultiplied(color);
    for (size_t i = first; i < end; ++i) {
        Vertex& vertex = room.vertices[i - first];
        vertex.position = Vector3(world * Vector4(mesh.Vertices()[i], 1.0f));
        vertex.uv = hasUV ? mesh.UV()[i] : Vector2(0.0f);
        vertex.uv2 = hasUV2 ? mesh.UV2()[i] : Vector2(0.0f);
        vertex.color = hasColors ? Premultiplied(Color(mesh.Colors()[i]) * color) : plain;
    }
}

void Batch::Finish() {
    if (!unfinished) {
        return;
    }
    // Cleared at once, so that a second Finish doesn't tint the same vertices again.
    const Material& material = *std::exchange(unfinished, nullptr);
    const Color tint = Premultiplied(material.color);
    for (size_t i = firstUnfinished; i < vertexCount; ++i) {
        Vertex& vertex = vertices[i];
        vertex.uv = vertex.uv * material.textureScale + material.textureOffset;
        vertex.uv2 = vertex.uv2 * material.secondTextureScale + material.secondTextureOffset;
        vertex.color = Color(vertex.color) * tint;
    }
}

void Batch::Clear() {
    vertexCount = indexCount = 0;
    calls.clear();
    unfinished = nullptr;
}
