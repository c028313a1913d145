/*
 * Joins a list of pieces into one mesh, with a sub-mesh for each run of neighbours that share a
 * material. Enabling builds it and retains the pieces' sprite collections, and disabling releases
 * them. A Build on a hidden object is skipped, as OnEnable makes up for it.
 */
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
    ReleaseCollections();
    MeshRenderer::OnDisable();
}

void MeshBatcher::ReleaseCollections() {
    for (const Ref<SpriteCollectionData>& collection : std::exchange(retainedCollections, {})) {
        if (collection) {
            collection->RemoveRetainCount(this);
        }
    }
}

void MeshBatcher::Build() {
    if (!IsActiveAndEnabled()) {
        return;  // it is built when it is shown
    }
    ReleaseCollections();
    MeshJoiner joiner;
    size_t runCount = 0;
    for (const BatchedMesh& piece : batchedSprites) {
        if (piece.spriteCollection) {
            piece.spriteCollection->AddRetainCount(this);
            retainedCollections.push_back(piece.spriteCollection);
        }
        Material* const material = piece.GetMaterial();
        // Only neighbours are compared, which keeps the drawing order: materials A, A, B, A give
        // three sub-meshes, not two.
        if (runCount == 0 || material != SharedMaterial(runCount - 1)) {
            joiner.BeginSubMesh();
            SetSharedMaterial(material, runCount++);
        }
        piece.AddTo(joiner);
    }
    joiner.WriteTo(merged);
    mesh = &merged;
}
