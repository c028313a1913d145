/*
 * Shows one picture of a collection as a textured quad. Draw finds the picture by name, borrows
 * the material of its page and hands Paint a painter that knows the rectangle from Place; a
 * derived class changes the look through Paint, OriginShare and KeepsDetails. LocalBounds and the
 * layout measure that same rectangle. From OnEnable to OnDisable a sprite that has a picture
 * counts as a user of its collection.
 */
#include "Sprite.h"

#include "SceneObject.h"
#include "SpritePainter.h"

COMPONENT(Sprite);

void Sprite::Describe(Fields& fields) {
    SpriteBaseMesh::Describe(fields);
    FIELDS(collection);
    fields.Add("sprite", spriteName);
    FIELDS(anchor, size);
    fields.Add("spriteScale", scale);
    FIELDS(flipX, flipY, isLight, isLayoutSizeLocked);
    fields.AddCheck(this, &Sprite::FindMistake);
}

std::string Sprite::FindMistake() const {
    return collection && !spriteName.empty() ? collection->FindMistake(spriteName) : "";
}

void Sprite::OnEnable() {
    SpriteBaseMesh::OnEnable();
    Retain();
}

void Sprite::OnDisable() {
    Release();
    SpriteBaseMesh::OnDisable();
}

void Sprite::Retain() {
    if (CurrentSprite()) {
        collection->AddRetainCount(this);
    }
}

// Needs no picture, unlike Retain: removing a user that was never counted changes nothing.
void Sprite::Release() {
    if (collection) {
        collection->RemoveRetainCount(this);
    }
}

const SpriteDefinition* Sprite::CurrentSprite() const {
    if (!collection) {
        return nullptr;
    }
    // Only a hit is kept. A name that isn't found is looked up again at the next call.
    if (!currentSprite) {
        currentSprite = collection->GetSpriteDefinition(spriteName);
    }
    return currentSprite;
}

void Sprite::Prefetch() {
    if (const SpriteDefinition* const sprite = CurrentSprite()) {
        collection->Prefetch(sprite->page);
    }
}

bool Sprite::SetSprite(SpriteCollectionData* newCollection, const std::string& name) {
    const SpriteDefinition* const found = newCollection ? newCollection->GetSpriteDefinition(name) : nullptr;
    if (!found) {
        return false;
    }
    // Release reads `collection`, so it has to run before the new one is stored. An override may
    // give up more than this collection; Retain below takes that up again.
    if (newCollection != collection) {
        Release();
        collection = newCollection;
    }
    spriteName = name;
    currentSprite = found;
    // Makes the next Draw fetch the material of the new picture's page.
    SetCurrentMaterial(nullptr);
    if (IsActiveAndEnabled()) {
        Retain();
    }
    return true;
}

Vector2 Sprite::UnscaledSize(const SpriteDefinition& sprite) const {
    Vector2 natural = sprite.size;
    if (!KeepsDetails() && (size.x > 0 || size.y > 0)) {
        // With one side given, the other ratio is 0 and the larger one counts: a drawing of 2 by 1
        // with size (4, 0) becomes 4 by 2.
        natural *= std::max(size.x / sprite.size.x, size.y / sprite.size.y);
    }
    return {size.x > 0 ? size.x : natural.x, size.y > 0 ? size.y : natural.y};
}

Rect Sprite::Place(const SpriteDefinition& sprite) const {
    const Vector2 share = anchor == SpriteAnchor::Origin ? OriginShare(sprite) : ShareOf(anchor);
    // A flip negates the length and thereby the offset too, which mirrors the picture about its
    // object: width 2 and share 0.25 span -0.5 to 1.5, flipped 0.5 to -1.5.
    const Vector2 length = UnscaledSize(sprite) * XY(scale) * Vector2(flipX ? -1 : 1, flipY ? -1 : 1);
    return {-share.x * length.x, -share.y * length.y, length.x, length.y};
}

Rect Sprite::LocalBounds() const {
    const SpriteDefinition* const sprite = CurrentSprite();
    const Rect place = sprite ? Place(*sprite) : Rect();
    return {std::min(place.x, place.Right()), std::min(place.y, place.Top()), std::abs(place.width),
            std::abs(place.height)};
}

Bounds Sprite::GetBounds() const {
    const Rect bounds = LocalBounds();
    return GetTransform().ToWorld(Bounds{WithZ(bounds.Center()), WithZ(bounds.Size() * 0.5f)});
}

void Sprite::Draw(Batch& batch) {
    const SpriteDefinition* const sprite = CurrentSprite();
    if (!sprite || sprite->size.x <= 0 || sprite->size.y <= 0 || color.a <= 0) {
        return;
    }
    if (!CurrentMaterial()) {
        SetCurrentMaterial(collection->MaterialOf(sprite->page));
    } else if (!CurrentMaterial()->texture) {
        CoverOwnMaterial(*sprite);
    }
    UpdateRoundShift();
    const Rect uv = collection->ToUV(sprite->page, sprite->pixels);
    Paint({batch, MaterialToDraw(), uv, GetTransform().World(), Place(*sprite), color, isLight}, *sprite);
}

// One of its own may be older than the picture, or the picture was let go and read again.
void Sprite::CoverOwnMaterial(const SpriteDefinition& sprite) {
    if (const Material* const picture = collection->MaterialOf(sprite.page)) {
        OwnMaterial().texture = picture->texture;
        MarkMaterialModified();
    }
}

void Sprite::Paint(const SpritePainter& painter, const SpriteDefinition&) const { painter.AddAll(); }

void Sprite::RepositionForCell(const LayoutCellInfo& info) {
    Vector3 place = GetTransform().LocalPosition();
    if (isLayoutSizeLocked) {
        const Vector2 direction = DirectionOf(info.anchor);
        // Half of the free space: a cell 10 high and a sprite 4 high give y = 3 where direction.y
        // is 1.
        const Vector2 edge = direction * (info.cellRect.Size() - LocalBounds().Size()) / 2.0f;
        if (direction.y != 0) {
            place.y = edge.y;
        } else {
            place.x = edge.x;
        }
    } else if (KeepsDetails()) {
        size = info.cellRect.Size() / XY(scale);
    } else {
        // LocalBounds includes `scale`, which must therefore be 1 while measuring. A natural size
        // of 2 by 1 in a cell of 4 by 4 then gives (2, 4).
        scale = Vector3(1.0f);
        const Vector2 natural = LocalBounds().Size();
        if (natural.x > 0 && natural.y > 0) {
            scale = Vector3(info.cellRect.Size() / natural, 1);
        }
        place = {0, 0, place.z};
    }
    GetTransform().SetLocalPosition(place);
}
