/*
 * Draws the sprite's picture over the object's own mesh, setting its texture to repeat when the
 * first draw fetches the material.
 */
#include "SpriteMesh.h"

COMPONENT(SpriteMesh);

void SpriteMesh::Draw(Batch& batch) {
    const SpriteDefinition* const picture = CurrentSprite();
    if (!picture) {
        return;
    }
    if (!CurrentMaterial()) {
        SetCurrentMaterial(Collection()->MaterialOf(picture->page));
        if (CurrentMaterial()->texture) {
            CurrentMaterial()->texture->repeats = true;
        }
    }
    MeshRenderer::Draw(batch);
}
