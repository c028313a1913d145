#pragma once

#include <span>

#include "Material.h"
#include "Mesh.h"

// Collects the triangles of one camera. What follows each other with equal textures and settings goes out together.
class Batch {
public:
    struct Vertex {
        Vector3 position;  // in the world
        Vector2 uv;
        Vector2 uv2;
        Color32 color;  // premultiplied: without alpha it is light, which covers nothing
    };

    // Room for triangles that the caller writes before it adds more. The material's colour and its parts of the
    // textures come in later by themselves.
    struct Room {
        std::span<Vertex> vertices;
        std::span<uint32_t> indices;  // counted from `firstVertex`
        uint32_t firstVertex;
    };
    Room Add(const Material& material, size_t vertexCount, size_t indexCount);
    // The usual case: the corners of one quad, around it.
    std::span<Vertex> AddQuad(const Material& material);

    void AddMesh(const Mesh& mesh, size_t subMesh, const Material& material, const Matrix4& world, const Color& color);

    float pixelSize = 0;  // of the camera's, in the world

    // Everything that was added is complete.
    void Finish();
    void Clear();

private:
    friend class GraphicsCard;

    // What needs a draw call of its own when it changes.
    struct Look {
        const Texture* texture;
        const Texture* secondTexture;
        Material::Mask mask;

        bool operator==(const Look&) const = default;
    };
    struct Call {
        Look look;
        size_t firstIndex;
        size_t indexCount;
    };

    // Only grow, since writing zeros first would take as long as writing the triangles.
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    size_t vertexCount = 0;
    size_t indexCount = 0;
    std::vector<Call> calls;

    const Material* unfinished = nullptr;  // still to be applied to the vertices from `firstUnfinished` on
    size_t firstUnfinished = 0;
};
