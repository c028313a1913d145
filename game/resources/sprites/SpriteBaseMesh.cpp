/*
 * Gives sprite renderers a mesh of their own and keeps an object that merges meshes informed. The
 * setters write to the cached mesh, SetCurrentMaterial exchanges the material, and both end in a
 * Mark method. That one first switches batching on or off as mesh and material come and go, and
 * reports a mere change only if nothing was switched.
 */
#include "SpriteBaseMesh.h"

#include "SceneObject.h"
#include "SpriteRoundShiftExtentions.h"

void SpriteBaseMesh::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(isRoundShiftDisabled);
}

Mesh& SpriteBaseMesh::CachedMesh() {
    if (!cachedMesh) {
        cachedMesh = std::make_unique<Mesh>();
        // The inherited pointer must follow, as batching is switched by it.
        mesh = cachedMesh.get();
    }
    return *cachedMesh;
}

void SpriteBaseMesh::SetMeshVertices(std::vector<Vector3> vertices) {
    CachedMesh().SetVertices(std::move(vertices));
    MarkMeshModified();
}

void SpriteBaseMesh::SetMeshUV(std::vector<Vector2> uv) {
    CachedMesh().SetUV(std::move(uv));
    MarkMeshModified();
}

void SpriteBaseMesh::SetMeshColors32(std::vector<Color32> colors) {
    CachedMesh().SetColors(std::move(colors));
    MarkMeshModified();
}

void SpriteBaseMesh::SetMeshTriangles(std::vector<uint32_t> indices) {
    CachedMesh().SetTriangles(std::move(indices));
    MarkMeshModified();
}

void SpriteBaseMesh::MeshClear() {
    CachedMesh().Clear();
    MarkMeshModified();
}

void SpriteBaseMesh::SetCurrentMaterial(Material* material) {
    if (material != CurrentMaterial()) {
        SetSharedMaterial(material);
        MarkMaterialModified();
    }
}

IBatchObject* SpriteBaseMesh::BatchObject() {
    // The flag is separate from the reference so that a missing component isn't searched for at
    // every call.
    if (!batchObjectInitialized) {
        batchObjectInitialized = true;
        batchObject = Get<IBatchObject>();
    }
    return batchObject;
}

bool SpriteBaseMesh::BatchObjectIsActive() {
    return BatchObject() && BatchObject()->BatchingType() != tmBatchingType::None;
}

// True when that changed something, which makes the batch anew by itself.
bool SpriteBaseMesh::UpdateBatchObjectIsActive() {
    // Takes both: a mesh that still lacks its material stays at None, and setting the material
    // turns that into Skinning.
    const bool isActive = mesh && CurrentMaterial();
    if (!BatchObject() || isActive == BatchObjectIsActive()) {
        return false;
    }
    batchObject->SetBatchingType(isActive ? tmBatchingType::Skinning : tmBatchingType::None);
    return true;
}

void SpriteBaseMesh::MarkMeshModified() {
    if (!UpdateBatchObjectIsActive() && BatchObjectIsActive()) {
        batchObject->MarkMeshModified();
    }
}

void SpriteBaseMesh::MarkMaterialModified() {
    if (!UpdateBatchObjectIsActive() && BatchObjectIsActive()) {
        batchObject->MarkMaterialModified();
    }
}

void SpriteBaseMesh::UpdateRoundShift() {
    if (globalDisableRoundShift || isRoundShiftDisabled) {
        return;
    }
    const Vector3 shift = WithZ(SpriteRoundShiftExtentions::RoundShift(GetTransform(), true));
    // Only a different shift is passed on, so an object that keeps its shift costs no new
    // snapping.
    if (shift != totalShift) {
        totalShift = shift;
        RoundShiftChanged();
    }
}
