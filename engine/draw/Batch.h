#pragma once

#include <span>

#include "Material.h"
#include "Mesh.h"

// Collects the triangles of one camera. What follows each other with equal textures and settings goes out together.
class Batch {
public:
    struct Vertex {
        Vector3 position;
        Vector2 uv;
        Vector2 uv2;
        Color32 color;  // premultiplied
    };

    // Room for triangles that the caller writes, already in the world.
    struct Room {
        std::span<Vertex> vertices;
        std::span<uint32_t> indices;  // counted from `firstVertex`
        uint32_t firstVertex;
    };
    Room Add(const Material& material, size_t vertexCount, size_t indexCount);

    void AddMesh(const Mesh& mesh, size_t subMesh, const Material& material, const Matrix4& world, const Color& color);

private:
    friend class DrawSystem;
    friend class GraphicsCard;

    struct Call {
        const Material* material;
        size_t firstIndex;
        size_t indexCount;
    };

    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Call> calls;
};
