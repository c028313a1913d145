#pragma once

#include "IBatchObject.h"
#include "SceneObject.h"

class tmBatchedInstance;

// Lets the mesh of its object be drawn together with those that look like it:
//     Dynamic: as one mesh, made anew when MarkMeshModified tells that one has changed; they don't move.
//     Skinning: each where it stands at the moment.
//     Static: as one mesh for good, see tmBatchingManager::StaticBatch.
class tmBatchObject : public Component, public IBatchObject {
public:
    void Describe(Fields& fields) { FIELDS(batchingType, root, batched); }

    Ref<Transform> root;  // of those that are merged; without one an object stays alone

    tmBatchingType BatchingType() const override { return batchingType; }
    void SetBatchingType(tmBatchingType type) override;
    // Chooses the type that suits its object: small meshes may change, large ones are merged for good, characters
    // stay alone.
    void SetUp();
    // Leaves the others, and shows itself again.
    void Unbatch();
    void MarkMeshModified() override;
    void MarkMaterialModified() override { RequestRebuild(); }

    // Shows this mesh, or will do so before the next frame is drawn.
    Ref<tmBatchedInstance> batchInstance;
    bool batched = false;  // its own renderer rests meanwhile, also that of a copy

protected:
    void OnEnable() override { RequestRebuild(); }
    void OnDisable() override { Unbatch(); }
    // Leaves the others, and joins those that it looks like now.
    void Rebuild() override;

private:
    tmBatchingType batchingType = tmBatchingType::None;
};
