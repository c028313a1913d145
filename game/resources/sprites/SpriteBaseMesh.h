#pragma once

#include "IBatchObject.h"
#include "MeshRenderer.h"

// Whatever the sprite layer draws. What seldom changes has a mesh of its own; the rest overrides Draw.
class SpriteBaseMesh : public MeshRenderer {
public:
    void Describe(Fields& fields);

    // Vertices may be held to whole units, wherever their object stands. Off by default: movements are smoother so.
    static inline bool globalDisableRoundShift = true;
    bool isRoundShiftDisabled = true;
    const Vector3& TotalShift() const { return totalShift; }

    // Made on first use.
    Mesh& CachedMesh();

    const std::vector<Vector3>& MeshVertices() { return CachedMesh().Vertices(); }
    void SetMeshVertices(std::vector<Vector3> vertices);
    const std::vector<Vector2>& MeshUV() { return CachedMesh().UV(); }
    void SetMeshUV(std::vector<Vector2> uv);
    const std::vector<Color32>& MeshColors32() { return CachedMesh().Colors(); }
    void SetMeshColors32(std::vector<Color32> colors);
    const std::vector<uint32_t>& MeshTriangles() { return CachedMesh().Triangles(); }
    void SetMeshTriangles(std::vector<uint32_t> indices);
    void MeshClear();

    Material* CurrentMaterial() const { return SharedMaterial(); }
    void SetCurrentMaterial(Material* material);

    // Whether an object that merges meshes takes this one in.
    bool BatchObjectIsActive();
    void MarkMeshModified();
    void MarkMaterialModified();

protected:
    // The vertices are to be snapped anew.
    virtual void RoundShiftChanged() {}
    void UpdateRoundShift();

private:
    IBatchObject* BatchObject();
    bool UpdateBatchObjectIsActive();

    std::unique_ptr<Mesh> cachedMesh;
    Ref<IBatchObject> batchObject;
    bool batchObjectInitialized = false;
    Vector3 totalShift{0.0f};
};
