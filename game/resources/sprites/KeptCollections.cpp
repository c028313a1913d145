/*
 * Retains each listed collection and prefetches all its pages when enabled, and releases it when
 * disabled. The list must stay the same in between, or the releases no longer match.
 */
#include "KeptCollections.h"

COMPONENT(KeptCollections);

void KeptCollections::OnEnable() {
    for (SpriteCollectionData* const collection : collections) {
        if (collection) {
            collection->AddRetainCount(this);
            for (size_t page = 0; page < collection->pages.size(); ++page) {
                collection->Prefetch(static_cast<int>(page));
            }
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
