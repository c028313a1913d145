/*
 * Retains the listed collections and prefetches their pages while the component is enabled, so
 * that a check of RetainCount finds them in use until OnDisable.
 */
#include "KeptCollections.h"

COMPONENT(KeptCollections);

void KeptCollections::OnEnable() {
    for (SpriteCollectionData* const collection : collections) {
        for (size_t page = 0; collection && page < collection->pages.size(); ++page) {
            collection->AddRetainCount(this);
            collection->Prefetch(static_cast<int>(page));
        }
    }
}

void KeptCollections::OnDisable() {
    for (SpriteCollectionData* const collection : collections) {
        if (collection) {
            collection->RemoveRetainCount(this);
        }
    }
}
