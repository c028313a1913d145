#pragma once

#include <set>
#include <unordered_map>

#include "Material.h"
#include "SpriteDefinition.h"

// Sprites that share textures. These are loaded when something is first drawn from the collection, and stay until
// ResetPlatformData. Who draws from it retains it, so that others know whether it may be unloaded.
class SpriteCollectionData : public Asset {
public:
    // Where content keeps collections: see ShortRef.
    static constexpr const char* FOLDERS[] = {"atlases/", "images/"};

    struct Page {
        static void Describe(Fields<Page>& fields);
        std::string texture;
        Vector2 size{0.0f};  // in pixels
    };

    static void Describe(Fields<SpriteCollectionData>& fields);
    ~SpriteCollectionData() override;

    std::vector<SpriteDefinition> spriteDefinitions;
    std::vector<Page> pages;
    bool textureLoadAsync = false;  // doesn't wait for the pictures, but shows them once they are there

    int Count() const { return static_cast<int>(spriteDefinitions.size()); }
    bool IsValidSpriteId(int id) const { return id >= 0 && id < Count(); }
    int GetSpriteIdByName(const std::string& spriteName, int defaultValue = -1) const;
    // None, or an empty name, for what the collection doesn't have.
    const SpriteDefinition* GetSpriteDefinition(int id) const;
    const SpriteDefinition* GetSpriteDefinition(const std::string& spriteName) const;
    std::string GetNameForSpriteID(int id) const;
    SpriteSliceBorders GetSliceBordersForSrite(int spriteID) const;

    // Loads the textures if need be.
    Material* MaterialOf(const SpriteDefinition& sprite);
    bool IsInitialized() const { return !materialInsts.empty(); }

    // A component counts once, however often it calls.
    void AddRetainCount(const Object* sender) { renderRefs.insert(sender); }
    void RemoveRetainCount(const Object* sender) { renderRefs.erase(sender); }
    int RetainCount() const { return static_cast<int>(renderRefs.size()); }

    void ResetPlatformData();

private:
    void Initialize();

    mutable std::unordered_map<std::string, int> spriteNameLookupDict;  // made when it is first asked
    std::vector<Ref<Texture>> textureInsts;
    std::vector<std::unique_ptr<Material>> materialInsts;  // one a page
    std::set<const Object*> renderRefs;
};
