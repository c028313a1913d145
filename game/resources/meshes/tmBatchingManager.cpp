/*
 * Finds or makes the batch that a part belongs to, as a child object of the given root.
 * BatchObject checks the part, lets InstanceFor pick the batch and links the two; merging follows
 * with the batch's rebuild. StaticBatch goes further and merges at once, because the sources are
 * destroyed right after.
 */
#include "tmBatchingManager.h"

#include <set>

#include "SceneObject.h"

namespace {

bool HasOneMaterial(const MeshRenderer& part) {
    // Sub-mesh 0 is what the others are compared with. The mesh must exist, which BatchObject
    // checks beforehand.
    for (size_t i = 1; i < part.mesh->SubMeshCount(); ++i) {
        if (part.SharedMaterial(i) != part.SharedMaterial()) {
            return false;
        }
    }
    return part.SharedMaterial();
}

tmBatchedInstance& InstanceFor(const MeshRenderer& part, tmBatchingType type, Transform& root, bool move) {
    // Only direct children of the root are searched, and the first that fits is taken. `move`
    // matters just for a batch that is made here.
    for (const Transform* child : root.Children()) {
        tmBatchedInstance* const instance = child->Owner().Get<tmBatchedInstance>();
        if (instance && instance->CanAdd(part, type)) {
            return *instance;
        }
    }
    SceneObject* const object = SceneObject::Create("Batch_" + root.Owner().name, &root);
    tmBatchedInstance& instance =
        type == tmBatchingType::Skinning ? *object->Add<tmSkinnedBatchedInstance>() : *object->Add<tmBatchedInstance>();
    instance.Begin(part, type);
    instance.shouldMove = move;
    return instance;
}

}  // namespace

tmBatchedInstance* tmBatchingManager::BatchObject(tmBatchObject& part, Transform& root, bool move) {
    MeshRenderer* const renderer = part.Get<MeshRenderer>();
    const bool hasMesh = renderer && renderer->mesh;
    const bool hasMaterial = hasMesh && HasOneMaterial(*renderer);
    if (part.batchInstance || !hasMaterial) {
        const auto text = [](bool value) { return value ? "True" : "False"; };
        // "True" names a reason: instance means that the part already has a batch, mesh and
        // material that they don't fit. Without a mesh, both of the latter are True.
        Log::Error("invalid batch object : {}  reason: instance:{}, mesh:{}, material:{}", part.Owner().name,
                   text(part.batchInstance), text(!hasMesh), text(!hasMaterial));
        return nullptr;
    }
    if (!renderer->IsEnabled()) {
        return nullptr;  // stays hidden
    }
    tmBatchedInstance& instance = InstanceFor(*renderer, part.BatchingType(), root, move);
    instance.Add(*renderer);
    part.batchInstance = &instance;
    part.batched = true;
    return &instance;
}

void tmBatchingManager::StaticBatch(SceneObject& root) {
    // Several parts may share a batch, which must be finished only once, and after its last part
    // has been added. Refused parts leave a null entry.
    std::set<tmBatchedInstance*> instances;
    for (tmBatchObject* part : root.GetAllInChildren<tmBatchObject>()) {
        if (part->BatchingType() == tmBatchingType::Static && !part->batchInstance) {
            instances.insert(BatchObject(*part, root.GetTransform()));
        }
    }
    instances.erase(nullptr);
    for (tmBatchedInstance* instance : instances) {
        instance->Recombine();
        instance->KeepForGood();
    }
}

void tmBatchingManager::Unbatch(SceneObject& root) {
    for (tmBatchObject* part : root.GetAllInChildren<tmBatchObject>()) {
        part->Unbatch();
    }
}
