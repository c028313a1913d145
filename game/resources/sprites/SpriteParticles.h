#pragma once

#include "ParticleSystem.h"
#include "ShortRef.h"
#include "SpriteCollectionData.h"

// Particles that are sprites of a collection, each one of several, in their own shape:
//
//     "SpriteParticles": { "collection": "effects", "sprites": ["smoke_dark_1", "smoke_dark_2"], "rate": 20 }
//
// The size of a particle is the longer side of its sprite.
class SpriteParticles : public ParticleSystem {
public:
    void Describe(Fields& fields);

    ShortRef<SpriteCollectionData> collection;
    std::vector<std::string> sprites;
    bool playsSprites = false;  // each particle shows all of them in turn over its life

    void Prefetch() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    Picture PictureOf(int number, float age) const override;

private:
    std::string FindMistake() const;

    std::vector<const SpriteDefinition*> definitions;
};
