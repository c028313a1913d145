#include "SpriteCollectionsManager.h"

#include "Time.h"

void SpriteCollectionsManager::Add(SpriteCollectionData& collection) {
    if (std::ranges::count(collections, &collection, &Ref<SpriteCollectionData>::Get) == 0) {
        collections.emplace_back(&collection);
    }
}

void SpriteCollectionsManager::UnloadGeneralSpriteCollections(float delay) {
    if (delay < 0) {
        Unload();
    } else {
        due = Time::Now() + delay;
    }
}

void SpriteCollectionsManager::BeforeDraw() {
    if (due && Time::Now() >= *due) {
        Unload();
    }
}

void SpriteCollectionsManager::Unload() {
    due.reset();
    for (const Ref<SpriteCollectionData>& collection : std::exchange(collections, {})) {
        if (collection && collection->RetainCount() == 0) {
            collection->ResetPlatformData();
        }
    }
}
