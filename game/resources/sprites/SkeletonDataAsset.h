#pragma once

#include "PlatformScaleType.h"
#include "ShortRef.h"
#include "SkeletonData.h"
#include "SpriteCollectionData.h"

// An animated character: bones with their animations, and the collections that its sprites come from. Characters that
// move alike share the bones:
//
//     { "skeletonJSON": "skeletons/bones/Tank", "spriteCollections": ["tanks/Abrams"] }
class SkeletonDataAsset : public Asset {
public:
    // Where content keeps them: see ShortRef.
    static constexpr const char* FOLDERS[] = {"skeletons/"};

    // One that no file describes; `initialize` reads its bones at once.
    static std::unique_ptr<SkeletonDataAsset> CreateRuntimeInstance(
        const std::string& skeletonJSON, std::vector<ShortRef<SpriteCollectionData>> spriteCollections, bool initialize,
        float scale);

    void Describe(Fields& fields);

    std::string skeletonJSON;                                       // the path of the bones
    std::vector<ShortRef<SpriteCollectionData>> spriteCollections;  // the first that has a sprite provides it
    PlatformScaleType platformScaleType = PlatformScaleType::None;

    // Seconds in which animations turn into each other: for pairs, and for all others.
    std::vector<std::string> fromAnimation;
    std::vector<std::string> toAnimation;
    std::vector<float> duration;
    float defaultMix = 0;

    // The collections keep their size; the whole character is shown in this one.
    float Scale() const { return scale * MultiplierOf(platformScaleType); }
    void SetScale(float value) { scale = value; }

    bool IsLoaded() const { return skeletonData != nullptr; }
    // Read when it is first asked for. None when something is missing, which is reported unless `quiet`.
    SkeletonData* GetSkeletonData(bool quiet);
    // Reads it anew the next time.
    void Clear() { skeletonData.reset(); }

private:
    void FillStateData();
    std::string FindMistake() const;

    float scale = 1;
    std::unique_ptr<SkeletonData> skeletonData;
};
