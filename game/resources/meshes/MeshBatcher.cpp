#include "MeshBatcher.h"

COMPONENT(MeshBatcher);

void MeshBatcher::Describe(Fields& fields) {
    MeshRenderer::Describe(fields);
    FIELDS(batchedSprites);
}

void MeshBatcher::OnEnable() {
    MeshRenderer::OnEnable();
    Build();
}

void MeshBatcher::OnDisable() {
    for (const BatchedMesh& piece : batchedSprites) {
        if (piece.spriteCollection) {
            piece.spriteCollection->RemoveRetainCount(this);
        }
    }
    MeshRenderer::OnDisable();
}

void MeshBatcher::Build() {
    MeshJoiner joiner;
    size_t runCount = 0;
    for (const BatchedMesh& piece : batchedSprites) {
        if (piece.spriteCollection) {
            piece.spriteCollection->AddRetainCount(this);
        }
        Material* const material = piece.GetMaterial();
        if (runCount == 0 || material != SharedMaterial(runCount - 1)) {
            joiner.BeginSubMesh();
            SetSharedMaterial(material, runCount++);
        }
        piece.AddTo(joiner);
    }
    joiner.WriteTo(merged);
    mesh = &merged;
}
