#include "tmBatchObject.h"

#include "tmBatchingManager.h"
#include "tmSettings.h"

COMPONENT(tmBatchObject);

void tmBatchObject::SetBatchingType(tmBatchingType type) {
    batchingType = type;
    RequestRebuild();
}

void tmBatchObject::MarkMeshModified() {
    if (batchInstance) {
        batchInstance->SetModified();
    }
}

void tmBatchObject::Rebuild() {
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
    if (std::exchange(batched, false) && renderer) {
        renderer->SetEnabled(true);
    }
}
