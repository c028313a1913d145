/*
 * Unloads the textures of the listed collections that nobody retains, at once or through the
 * Scheduler.
 */
#include "SpriteCollectionsManager.h"

#include "Scheduler.h"

COMPONENT(SpriteCollectionsManager);

void SpriteCollectionsManager::GeneralSpriteCollection::Describe(Fields& fields) {
    FIELDS(spriteCollectionType, spriteCollections);
}

void SpriteCollectionsManager::Describe(Fields& fields) { FIELDS(generalSpriteCollections); }

void SpriteCollectionsManager::UnloadGeneralSpriteCollections(float delay) {
    if (delay < 0) {
        Unload();
    } else {
        // The retain counts are read when Unload runs, so a collection retained during the delay
        // stays. A delay of 0 goes this way too.
        Scheduler::CallMethodWithDelay(this, &SpriteCollectionsManager::Unload, delay);
    }
}

void SpriteCollectionsManager::Unload() {
    for (const GeneralSpriteCollection& group : generalSpriteCollections) {
        for (SpriteCollectionData* const collection : group.spriteCollections) {
            if (collection && collection->RetainCount() <= 0) {
                collection->ResetPlatformData();
            }
        }
    }
}
