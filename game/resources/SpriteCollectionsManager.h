#pragma once

#include "ShortRef.h"
#include "SingletonComponent.h"
#include "SpriteCollectionData.h"

enum class SpriteCollectionType {
    None = 0,
    MainMenu = 1,
    Result = 2,
    DailyGift = 3,
    Roulette = 4,
    ColorCommon = 5,
    WeaponIcons = 6,
    GUIAbrams = 7,
    BoxBasic = 8,
    BoxGold = 9,
    BoxGray = 10,
    Tutorial = 11,
    Emoji = 12,
};

// Frees the textures of collections that nothing draws from any more.
class SpriteCollectionsManager : public SingletonComponent<SpriteCollectionsManager> {
public:
    struct GeneralSpriteCollection {
        void Describe(Fields& fields);
        SpriteCollectionType spriteCollectionType = SpriteCollectionType::None;
        std::vector<ShortRef<SpriteCollectionData>> spriteCollections;
    };

    void Describe(Fields& fields);

    std::vector<GeneralSpriteCollection> generalSpriteCollections;

    // After so many seconds of game time; at once when that is negative.
    void UnloadGeneralSpriteCollections(float delay);

private:
    void Unload();
};
