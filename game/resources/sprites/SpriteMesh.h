#pragma once

#include "Sprite.h"

// A sprite that covers a mesh instead of a rectangle. Texture coordinates from 0 to 1 span its picture; one that has a
// texture for itself repeats beyond them. A second one, a light map, is multiplied in by the second texture
// coordinates.
class SpriteMesh : public Sprite {
public:
    void Describe(Fields& fields);

    Bounds GetBounds() const override { return MeshRenderer::GetBounds(); }
    void Draw(Batch& batch) override;

    // None without a collection.
    void SetLightmap(SpriteCollectionData* newCollection, const std::string& name);

protected:
    void Retain() override;
    void Release() override;

private:
    void CoverWith(const SpriteDefinition& picture);
    const SpriteDefinition* Lightmap() const;
    std::string FindMistake() const;

    ShortRef<SpriteCollectionData> lightmapCollection;
    std::string lightmapSprite;
};
