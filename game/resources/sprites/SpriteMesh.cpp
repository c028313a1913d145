#include "SpriteMesh.h"

COMPONENT(SpriteMesh);

void SpriteMesh::Draw(Batch& batch) {
    const SpriteDefinition* const picture = CurrentSprite();
    if (!picture) {
        return;
    }
    if (!CurrentMaterial() || !CurrentMaterial()->texture) {
        CoverWith(*picture);
    }
    MeshRenderer::Draw(batch);
}

void SpriteMesh::CoverWith(const SpriteDefinition& picture) {
    SetCurrentMaterial(Collection()->MaterialOf(picture.page));
    const Rect part = Collection()->ToUV(picture.page, picture.pixels);
    Material& material = OwnMaterial();
    material.textureOffset = {part.x, part.y};
    material.textureScale = part.Size();
    if (material.texture && picture.repeats) {
        material.texture->repeats = true;
    }
}
