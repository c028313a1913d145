#pragma once

#include "CustomGUI.h"
#include "SpriteCollectionData.h"
#include "World.h"

// Lets the textures go that nobody shows any more. That happens after each change of screens and not before, so that
// what comes and goes in a battle doesn't have to be read again for every shot.
class SpriteCollectionsManager : public WorldSystem {
public:
    // Somebody begins to show it.
    void Add(SpriteCollectionData& collection);
    // After so many seconds of game time: what is shown again by then stays. At once when that is negative.
    void UnloadGeneralSpriteCollections(float delay);
    void BeforeDraw() override;

private:
    void Unload();
    void LogCollections() const;

    std::vector<Ref<SpriteCollectionData>> collections;
    std::optional<float> due;
    Subscription testers = CustomGUI::OnDebugGUI.Subscribe([this](DebugRows& rows) {
        rows.push_back({{"Collections", [this] { LogCollections(); }}});
    });
};
