/*
 * Keeps a list of collections that were shown and frees those without users, at once or when a
 * delay has passed. BeforeDraw watches the time; Unload does the work. A freed collection leaves
 * the list and returns through Add with its next first user.
 */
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
    // Also cancels a pending delay if the unloading was asked for at once.
    due.reset();
    std::erase_if(collections, [](const Ref<SpriteCollectionData>& collection) {
        const bool isUnused = collection && collection->RetainCount() == 0;
        if (isUnused) {
            collection->ResetPlatformData();
        }
        return isUnused || !collection;
    });
}

void SpriteCollectionsManager::LogCollections() const {
    for (const Ref<SpriteCollectionData>& collection : collections) {
        if (collection) {
            CustomDebug::Log("{}: {} users", collection->name, collection->RetainCount());
        }
    }
}
