/*
 * Draws a mesh with a picture of a collection, and optionally a light map, instead of painting a
 * quad. Draw has CoverWith set up the material when something is missing from it, then leaves the
 * drawing to MeshRenderer. Both collections are retained and released together.
 */
#include "SpriteMesh.h"

COMPONENT(SpriteMesh);

void SpriteMesh::Describe(Fields& fields) {
    Sprite::Describe(fields);
    FIELDS(lightmapCollection, lightmapSprite);
    fields.AddCheck(this, &SpriteMesh::FindMistake);
}

std::string SpriteMesh::FindMistake() const {
    return lightmapCollection ? lightmapCollection->FindMistake(lightmapSprite) : "";
}

const SpriteDefinition* SpriteMesh::Lightmap() const {
    return lightmapCollection ? lightmapCollection->GetSpriteDefinition(lightmapSprite) : nullptr;
}

void SpriteMesh::SetLightmap(SpriteCollectionData* newCollection, const std::string& name) {
    // Must come before the assignment, while the old light map's collection is still known. It
    // releases the picture's collection too, which Retain below restores.
    Release();
    lightmapCollection = newCollection;
    lightmapSprite = name;
    SetCurrentMaterial(nullptr);
    if (IsActiveAndEnabled()) {
        Retain();
    }
}

void SpriteMesh::Retain() {
    Sprite::Retain();
    if (lightmapCollection) {
        lightmapCollection->AddRetainCount(this);
    }
}

void SpriteMesh::Release() {
    Sprite::Release();
    if (lightmapCollection) {
        lightmapCollection->RemoveRetainCount(this);
    }
}

void SpriteMesh::Draw(Batch& batch) {
    const SpriteDefinition* const picture = CurrentSprite();
    if (!picture) {
        return;
    }
    const Material* const material = CurrentMaterial();
    // Asked at each draw, because a material can lose its texture: see `placeholder` in
    // SpriteAtlas.
    if (!material || !material->texture || (!material->secondTexture && Lightmap())) {
        CoverWith(*picture);
    }
    MeshRenderer::Draw(batch);
}

void SpriteMesh::CoverWith(const SpriteDefinition& picture) {
    SetCurrentMaterial(Collection()->MaterialOf(picture.page));
    const Rect part = Collection()->ToUV(picture.page, picture.pixels);
    // Offset and scale fit this picture alone, so they don't belong in the page's shared material.
    // With offset 0.25 and scale 0.5, a mesh coordinate of 1 reads the page at 0.75.
    Material& material = OwnMaterial();
    material.textureOffset = {part.x, part.y};
    material.textureScale = part.Size();
    if (material.texture && picture.repeats) {
        material.texture->repeats = true;
    }
    if (const SpriteDefinition* const lightmap = Lightmap()) {
        const Rect lit = lightmapCollection->ToUV(lightmap->page, lightmap->pixels);
        material.secondTexture = lightmapCollection->MaterialOf(lightmap->page)->texture;
        material.secondTextureOffset = {lit.x, lit.y};
        material.secondTextureScale = lit.Size();
    }
}
