/*
 * Turns the sprite names of a collection into the pictures that the base class draws for its
 * particles. Awake resolves the names once into pointers, and PictureOf chooses among those by
 * particle number or by age. While the component is enabled it holds a retain count on the
 * collection.
 */
#include "SpriteParticles.h"

COMPONENT(SpriteParticles);

void SpriteParticles::Describe(Fields& fields) {
    ParticleSystem::Describe(fields);
    FIELDS(collection, sprites, playsSprites);
    fields.AddCheck(this, &SpriteParticles::FindMistake);
}

std::string SpriteParticles::FindMistake() const {
    for (const std::string& sprite : sprites) {
        // Without a collection no name can be checked, so nothing is reported; otherwise the first
        // mistake found is the answer.
        if (std::string mistake = collection ? collection->FindMistake(sprite) : ""; !mistake.empty()) {
            return mistake;
        }
    }
    return "";
}

void SpriteParticles::Awake() {
    if (!collection) {
        return;
    }
    for (const std::string& sprite : sprites) {
        // Names that the collection doesn't know are left out, so the count in PictureOf is that
        // of the sprites found.
        if (const SpriteDefinition* const definition = collection->GetSpriteDefinition(sprite)) {
            definitions.push_back(definition);
        }
    }
}

void SpriteParticles::OnEnable() {
    ParticleSystem::OnEnable();
    if (collection) {
        collection->AddRetainCount(this);
    }
}

void SpriteParticles::OnDisable() {
    if (collection) {
        collection->RemoveRetainCount(this);
    }
    ParticleSystem::OnDisable();
}

void SpriteParticles::Prefetch() {
    for (const SpriteDefinition* definition : definitions) {
        collection->Prefetch(definition->page);
    }
}

ParticleSystem::Picture SpriteParticles::PictureOf(int number, float age) const {
    if (definitions.empty() || !collection) {
        return ParticleSystem::PictureOf(number, age);
    }
    const size_t count = definitions.size();
    const size_t drawn = static_cast<size_t>(number) % count;
    // With 4 sprites an age of 0.6 gives 2.4 and so index 2. An age of 1 would give 4, one past
    // the end, hence the limit.
    const size_t shown = std::min(static_cast<size_t>(age * static_cast<float>(count)), count - 1);
    const SpriteDefinition& sprite = *definitions[playsSprites ? shown : drawn];
    // Dividing by the longer side keeps the shape: 40 by 20 becomes 1 by 0.5.
    return {collection->MaterialOf(sprite.page), collection->ToUV(sprite.page, sprite.pixels),
            sprite.size / std::max(sprite.size.x, sprite.size.y)};
}
