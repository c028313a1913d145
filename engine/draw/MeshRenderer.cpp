/*
 * Hands a mesh to the batch one sub-mesh at a time, placed by the object's world matrix; without a
 * mesh nothing is drawn.
 */
#include "MeshRenderer.h"

#include "Batch.h"
#include "Transform.h"

COMPONENT(MeshRenderer);

void MeshRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(mesh);
}

Bounds MeshRenderer::GetBounds() const { return GetTransform().ToWorld(mesh ? mesh->GetBounds() : Bounds()); }

void MeshRenderer::Draw(Batch& batch) {
    for (size_t i = 0; mesh && i < mesh->SubMeshCount(); ++i) {
        batch.AddMesh(*mesh, i, MaterialToDraw(i), GetTransform().World(), color);
    }
}
