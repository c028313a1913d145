#pragma once

#include <set>
#include <unordered_map>

#include "SpriteAtlas.h"
#include "SpriteDefinition.h"

// Sprites that share textures. Who shows them retains their collection: see SpriteCollectionsManager.
class SpriteCollectionData : public SpriteAtlas {
public:
    // Where content keeps collections: see ShortRef.
    static constexpr const char* FOLDERS[] = {"atlases/", "images/"};

    void Describe(Fields& fields);

    std::vector<SpriteDefinition> spriteDefinitions;

    int Count() const { return static_cast<int>(spriteDefinitions.size()); }
    bool IsValidSpriteId(int id) const { return id >= 0 && id < Count(); }
    int GetSpriteIdByName(const std::string& spriteName, int defaultValue = -1) const;
    // None, or an empty name, for what the collection doesn't have.
    const SpriteDefinition* GetSpriteDefinition(int id) const;
    const SpriteDefinition* GetSpriteDefinition(const std::string& spriteName) const;
    std::string GetNameForSpriteID(int id) const;
    // What to tell a designer who names one; empty when it is there.
    std::string FindMistake(const std::string& spriteName) const;
    SpriteSliceBorders GetSliceBordersForSrite(int spriteID) const;

    // A component counts once, however often it calls.
    void AddRetainCount(const Object* sender);
    void RemoveRetainCount(const Object* sender) { renderRefs.erase(sender); }
    int RetainCount() const { return static_cast<int>(renderRefs.size()); }

private:
    mutable std::unordered_map<std::string, int> spriteNameLookupDict;  // made when it is first asked
    std::set<const Object*> renderRefs;
};
