#pragma once

#include "MeshJoiner.h"
#include "Sprite.h"

// One piece of a MeshBatcher: a mesh with its material, or a sprite, which is repeated over larger dimensions.
struct BatchedMesh {
    void Describe(Fields& fields);

    Ref<Mesh> fbxMesh;
    Ref<Material> fbxMaterial;

    ShortRef<SpriteCollectionData> spriteCollection;
    std::string sprite;
    Vector2 dimensions{0.0f};  // those of the drawing where they are 0
    SpriteAnchor anchor = SpriteAnchor::Origin;

    Vector3 position{0.0f};
    Vector3 rotation{0.0f};  // in degrees
    Vector3 localScale{1.0f};
    Color color;

    Material* GetMaterial() const;
    void AddTo(MeshJoiner& joiner) const;

private:
    const SpriteDefinition* GetSpriteDefinition() const;
    void Lay(const SpriteDefinition& definition, Mesh& mesh) const;
    std::string FindMistake() const;
};
