#pragma once

#include "Sprite.h"

// A sprite that covers the mesh of its object instead of a rectangle. Its picture is one that repeats.
class SpriteMesh : public Sprite {
public:
    void Describe(Fields& fields) { Sprite::Describe(fields); }

    Bounds GetBounds() const override { return MeshRenderer::GetBounds(); }
    void Draw(Batch& batch) override;
};
