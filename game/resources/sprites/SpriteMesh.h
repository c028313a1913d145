#pragma once

#include "Sprite.h"

// A sprite that covers a mesh instead of a rectangle. Texture coordinates from 0 to 1 span its picture; one that has a
// texture for itself repeats beyond them.
class SpriteMesh : public Sprite {
public:
    Bounds GetBounds() const override { return MeshRenderer::GetBounds(); }
    void Draw(Batch& batch) override;

private:
    void CoverWith(const SpriteDefinition& picture);
};
