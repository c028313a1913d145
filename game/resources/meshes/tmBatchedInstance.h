#pragma once

#include "IBatchObject.h"
#include "Sprite.h"

// Shows the meshes of several objects as one, whose own renderers rest meanwhile.
class tmBatchedInstance : public MeshRenderer {
public:
    void Describe(Fields& fields);

    // Takes over the look of its first part.
    void Begin(const MeshRenderer& part, tmBatchingType type);
    bool CanAdd(const MeshRenderer& part, tmBatchingType type) const;
    void Add(MeshRenderer& part);
    void Remove(MeshRenderer* part);

    // Merges its parts anew, from the back to the front: now, or before the next frame is drawn.
    void Recombine();
    void SetModified() { RequestRebuild(); }
    // Destroys the objects that it was made of, and stays as it is.
    void KeepForGood();

protected:
    void OnEnable() override;
    void Rebuild() override;
    void OnDestroy() override;

    void SortParts();

    std::vector<Ref<MeshRenderer>> parts;

private:
    tmBatchingType batchingType = tmBatchingType::None;
    Ref<SpriteCollectionData> collection;  // stays loaded, though its sprites aren't shown themselves
    Mesh merged;
};

// Its parts may move.
class tmSkinnedBatchedInstance : public tmBatchedInstance {
public:
    void Describe(Fields& fields) { tmBatchedInstance::Describe(fields); }

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void Rebuild() override {}
};
