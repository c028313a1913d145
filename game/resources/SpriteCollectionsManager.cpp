#include "SpriteCollectionsManager.h"

#include "Scheduler.h"

COMPONENT(SpriteCollectionsManager);

void SpriteCollectionsManager::GeneralSpriteCollection::Describe(Fields<GeneralSpriteCollection>& fields) {
    fields.Add("spriteCollectionType", &GeneralSpriteCollection::spriteCollectionType);
    fields.Add("spriteCollections", &GeneralSpriteCollection::spriteCollections);
}

void SpriteCollectionsManager::Describe(Fields<SpriteCollectionsManager>& fields) {
    fields.Add("generalSpriteCollections", &SpriteCollectionsManager::generalSpriteCollections);
}

void SpriteCollectionsManager::UnloadGeneralSpriteCollections(float delay) {
    if (delay < 0) {
        Unload();
    } else {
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
