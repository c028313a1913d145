#pragma once

#include "Mesh.h"
#include "Renderer.h"

// Shows a mesh where its object stands.
class MeshRenderer : public Renderer {
public:
    void Describe(Fields& fields);

    Ref<Mesh> mesh;

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;
};
