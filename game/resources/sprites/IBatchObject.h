#pragma once

enum class tmBatchingType { None = 0, Dynamic = 1, Static = 4, Skinning = 8 };

// Merges the mesh of its object with others that look alike, and wants to hear when it changes.
class IBatchObject {
public:
    virtual ~IBatchObject() = default;

    virtual tmBatchingType BatchingType() const = 0;
    virtual void SetBatchingType(tmBatchingType type) = 0;
    virtual void MarkMeshModified() = 0;
    virtual void MarkMaterialModified() = 0;
};
