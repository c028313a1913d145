/*
 * Gathers collections until UnloadSoon sets a time, then frees those that are unretained at the
 * first BeforeDraw from that time on.
 */
#include "UnusedCollections.h"

#include "Time.h"

void UnusedCollections::Add(SpriteCollectionData& collection) {
    if (std::none_of(collections.begin(), collections.end(), [&](const auto& known) { return known == &collection; })) {
        collections.emplace_back(&collection);
    }
}

void UnusedCollections::UnloadSoon() {
    constexpr float DELAY = 0.5f;
    due = Time::RealNow() + DELAY;
}

void UnusedCollections::BeforeDraw() {
    if (!due || Time::RealNow() < *due) {
        return;
    }
    due.reset();
    for (const Ref<SpriteCollectionData>& collection : std::exchange(collections, {})) {
        // Asked only now, since the collection may have been retained again after it was added.
        if (collection && collection->RetainCount() == 0) {
            collection->ResetPlatformData();
        }
    }
}
