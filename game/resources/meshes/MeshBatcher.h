#pragma once

#include "BatchedMesh.h"

// Scenery that stays as it is, drawn as one mesh: the pieces lie over each other in their order.
class MeshBatcher : public MeshRenderer {
public:
    void Describe(Fields& fields);

    std::vector<BatchedMesh> batchedSprites;

    // Once the pieces have changed.
    void Build();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ReleaseCollections();

    std::vector<Ref<SpriteCollectionData>> retainedCollections;
    Mesh merged;
};
