/*
 * Chooses how an object is batched, and lets it join or leave a shared batch. A new type or
 * material only requests a rebuild; Rebuild then leaves the old batch before it looks for another.
 */
#include "tmBatchObject.h"

#include "SkeletonRenderer.h"
#include "tmBatchingManager.h"
#include "tmSettings.h"

COMPONENT(tmBatchObject);

void tmBatchObject::SetBatchingType(tmBatchingType type) {
    batchingType = type;
    RequestRebuild();
}

void tmBatchObject::SetUp() {
    constexpr size_t DYNAMIC_BATCHING_LIMIT = 1024;  // vertices
    const MeshRenderer* const renderer = Get<MeshRenderer>();
    if (Get<SkeletonRenderer>()) {
        SetBatchingType(tmBatchingType::None);
    } else if (renderer && renderer->mesh) {
        // 1023 vertices still count as small, 1024 don't.
        const bool isSmall = renderer->mesh->Vertices().size() < DYNAMIC_BATCHING_LIMIT;
        root = isSmall ? nullptr : root;
        SetBatchingType(isSmall ? tmBatchingType::Dynamic : tmBatchingType::Static);
    }
}

void tmBatchObject::MarkMeshModified() {
    if (batchInstance) {
        batchInstance->SetModified();
    }
}

void tmBatchObject::Rebuild() {
    // BatchObject refuses a part that still has a batch and passes over a disabled renderer, so
    // both must be undone first.
    Unbatch();
    const bool joinsByItself = batchingType == tmBatchingType::Dynamic || batchingType == tmBatchingType::Skinning;
    if (joinsByItself && root && tmSettings::Instance()->batching) {
        tmBatchingManager::BatchObject(*this, *root);
    }
}

void tmBatchObject::Unbatch() {
    MeshRenderer* const renderer = Get<MeshRenderer>();
    if (batchInstance) {
        std::exchange(batchInstance, nullptr)->Remove(renderer);
    }
    // Checked apart from batchInstance, which Describe leaves out. A renderer that was disabled
    // for another reason stays so.
    if (std::exchange(batched, false) && renderer) {
        renderer->SetEnabled(true);
    }
}
