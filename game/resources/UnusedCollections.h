#pragma once

#include "SpriteCollectionData.h"
#include "World.h"

// Lets the textures go that nobody shows any more. That happens after each change of screens and not before, so that
// what comes and goes in a battle doesn't have to be read again for every shot.
class UnusedCollections : public WorldSystem {
public:
    // Its last user has left.
    void Add(SpriteCollectionData& collection);
    // In a moment: what the next screen shows as well stays.
    void UnloadSoon();
    void BeforeDraw() override;

private:
    std::vector<Ref<SpriteCollectionData>> collections;
    std::optional<float> due;  // in real seconds
};
