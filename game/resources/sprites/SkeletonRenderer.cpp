/*
 * Draws a skeleton's slots as sprites taken from the asset's collections. SetAsset connects the
 * asset's bones to a SkeletonAnimation on the same object, which supplies each slot's sprite,
 * matrix and colour. Parts resolves these anew at each call, and Prefetch, GetBounds and Draw all
 * build on it. Without an asset or skeleton it returns nothing, so they need no checks of their
 * own.
 */
#include "SkeletonRenderer.h"

#include "SceneObject.h"
#include "SpritePainter.h"

COMPONENT(SkeletonRenderer);

void SkeletonRenderer::Describe(Fields& fields) {
    Renderer::Describe(fields);
    FIELDS(skeletonDataAsset);
}

void SkeletonRenderer::Awake() {
    if (skeletonDataAsset) {
        // Assigned again on purpose: this is what finds or adds the SkeletonAnimation and loads
        // the bones for an asset set by content.
        SetAsset(skeletonDataAsset);
    }
}

void SkeletonRenderer::OnEnable() {
    Renderer::OnEnable();
    Retain(true);
}

void SkeletonRenderer::OnDisable() {
    Retain(false);
    Renderer::OnDisable();
}

// Its collections stay loaded while it is shown.
void SkeletonRenderer::Retain(bool isNeeded) const {
    if (skeletonDataAsset) {
        for (SpriteCollectionData* const collection : skeletonDataAsset->spriteCollections) {
            if (collection) {
                isNeeded ? collection->AddRetainCount(this) : collection->RemoveRetainCount(this);
            }
        }
    }
}

void SkeletonRenderer::SetAsset(SkeletonDataAsset* asset) {
    // Retain works on the current asset, so the old one must be released before it is replaced.
    Retain(false);
    skeletonDataAsset = asset;
    Retain(IsActiveAndEnabled());
    skeletonAnimation = Owner().GetOrAdd<SkeletonAnimation>();
    skeletonAnimation->skeleton = asset ? asset->GetSkeletonData(false) : nullptr;
    skeletonAnimation->UpdatePose();
}

std::vector<SkeletonRenderer::Part> SkeletonRenderer::Parts() const {
    std::vector<Part> parts;
    const SkeletonData* const skeleton = skeletonAnimation ? skeletonAnimation->skeleton.Get() : nullptr;
    for (int slot = 0; skeleton && skeletonDataAsset && slot < static_cast<int>(skeleton->slots.size()); ++slot) {
        // A slot with a blank name, or one that no collection knows, is left out. Parts stay in
        // slot order, which is also the order of drawing.
        const std::string& name = skeletonAnimation->SlotSprite(slot);
        for (SpriteCollectionData* const collection : skeletonDataAsset->spriteCollections) {
            const SpriteDefinition* const sprite =
                collection && !name.empty() ? collection->GetSpriteDefinition(name) : nullptr;
            if (sprite) {
                parts.push_back(
                    {collection, sprite, GetTransform().World() * skeletonAnimation->SlotMatrix(slot), slot});
                break;
            }
        }
    }
    return parts;
}

void SkeletonRenderer::Prefetch() {
    for (const Part& part : Parts()) {
        part.collection->Prefetch(part.sprite->page);
    }
}

Bounds SkeletonRenderer::GetBounds() const {
    // The box includes the object's own position, and is just that point without parts.
    Vector3 min = Position(), max = min;
    for (const Part& part : Parts()) {
        const Rect bounds = part.sprite->Bounds();
        // Any corner may be outermost once a sprite is turned: a unit square turned by 45 degrees
        // around its lower left corner reaches from -0.71 to 0.71 across and up to 1.41.
        for (const Vector2& corner : {Vector2(bounds.x, bounds.y), Vector2(bounds.Right(), bounds.y),
                                      Vector2(bounds.x, bounds.Top()), Vector2(bounds.Right(), bounds.Top())}) {
            const Vector3 point(part.world * Vector4(corner, 0, 1));
            min = glm::min(min, point);
            max = glm::max(max, point);
        }
    }
    return Bounds::FromMinMax(min, max);
}

void SkeletonRenderer::Draw(Batch& batch) {
    for (const Part& part : Parts()) {
        const SkeletonData::Slot& slot = skeletonAnimation->skeleton->slots[static_cast<size_t>(part.slot)];
        // The three colours multiply, so alphas of 0.5, 0.5 and 1 give 0.25, and a single 0 hides
        // the part.
        const Color tint = color * skeletonAnimation->color * skeletonAnimation->SlotColor(part.slot);
        if (Material* const material = part.collection->MaterialOf(part.sprite->page); material && tint.a > 0) {
            const Rect uv = part.collection->ToUV(part.sprite->page, part.sprite->pixels);
            SpritePainter(batch, *material, uv, part.world, part.sprite->Bounds(), tint, slot.isLight).AddAll();
        }
    }
}
