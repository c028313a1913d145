/*
 * Finds sprites by name or number and records who shows them. Names lead through GetSpriteIdByName
 * to a number, and numbers through one range check to the definition, so an unknown name ends as
 * -1 and then as null. The first user enters the collection with SpriteCollectionsManager, which
 * later frees the textures if no user is left.
 */
#include "SpriteCollectionData.h"

#include "SpriteCollectionsManager.h"
#include "SpriteSliceBordersCollector.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SpriteCollectionData>(); });

void SpriteCollectionData::Describe(Fields& fields) {
    SpriteAtlas::Describe(fields);
    fields.Add("sprites", spriteDefinitions);
}

int SpriteCollectionData::GetSpriteIdByName(const std::string& spriteName, int defaultValue) const {
    if (spriteNameLookupDict.empty()) {
        for (int i = 0; i < Count(); ++i) {
            // Of several sprites with the same name the first wins, since emplace leaves an
            // existing entry alone.
            spriteNameLookupDict.emplace(spriteDefinitions[static_cast<size_t>(i)].name, i);
        }
    }
    const auto found = spriteNameLookupDict.find(spriteName);
    return found == spriteNameLookupDict.end() ? defaultValue : found->second;
}

const SpriteDefinition* SpriteCollectionData::GetSpriteDefinition(int id) const {
    return IsValidSpriteId(id) ? &spriteDefinitions[static_cast<size_t>(id)] : nullptr;
}

const SpriteDefinition* SpriteCollectionData::GetSpriteDefinition(const std::string& spriteName) const {
    return GetSpriteDefinition(GetSpriteIdByName(spriteName));
}

std::string SpriteCollectionData::FindMistake(const std::string& spriteName) const {
    return GetSpriteDefinition(spriteName) ? "" : fmt::format("{} has no sprite \"{}\"", name, spriteName);
}

std::string SpriteCollectionData::GetNameForSpriteID(int id) const {
    const SpriteDefinition* const sprite = GetSpriteDefinition(id);
    return sprite ? sprite->name : "";
}

SpriteSliceBorders SpriteCollectionData::GetSliceBordersForSrite(int spriteID) const {
    const SpriteDefinition* const sprite = GetSpriteDefinition(spriteID);
    if (sprite && sprite->borders.size() == 4) {
        const std::vector<float>& b = sprite->borders;
        // Turns world units into shares of the picture, as SlicedSprite expects: a left border of
        // 0.5 on a width of 2 gives 0.25.
        return {b[2] / sprite->size.y, b[3] / sprite->size.y, b[0] / sprite->size.x, b[1] / sprite->size.x};
    }
    return SpriteSliceBordersCollector::Instance()->GetBordersForID(name + "+" + GetNameForSpriteID(spriteID));
}

void SpriteCollectionData::AddRetainCount(const Object* sender) {
    // Only the step from no user to one counts; a repeated sender isn't inserted again.
    if (renderRefs.insert(sender).second && renderRefs.size() == 1) {
        World::Current().System<SpriteCollectionsManager>().Add(*this);
    }
}
