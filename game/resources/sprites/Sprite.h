#pragma once

#include "ILayoutCellHandler.h"
#include "ITweenColor.h"
#include "ShortRef.h"
#include "SpriteBaseMesh.h"
#include "SpriteCollectionData.h"

class SpritePainter;

// The point of a sprite that lies where its object stands.
enum class SpriteAnchor {
    LowerLeft = 0,
    LowerCenter = 1,
    LowerRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    UpperLeft = 6,
    UpperCenter = 7,
    UpperRight = 8,
    Origin = 9,  // that of the drawing
};
// As shares of the width and height, from the lower left corner. The origin has none.
inline Vector2 ShareOf(SpriteAnchor anchor) {
    const int number = static_cast<int>(anchor);
    return {number % 3 * 0.5f, number / 3 * 0.5f};
}

// A picture of a collection:
//
//     "Sprite": { "collection": "props", "sprite": "tombstone_1" }
//
// SlicedSprite stretches only its middle, TiledSprite repeats it, SpriteProgressBar shows a part of it.
// Its fields, and the colour, the sorting layer and the sorting order that all renderers have, may change at any time.
class Sprite : public SpriteBaseMesh, public ITweenColor, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    SpriteAnchor anchor = SpriteAnchor::Origin;
    Vector2 size{0.0f};  // width and height before `scale`; where it is 0 the drawing decides
    Vector3 scale{1.0f};
    bool flipX = false;
    bool flipY = false;
    bool isLight = false;             // brightens what is behind it instead of covering it
    bool isLayoutSizeLocked = false;  // keeps its size in a layout's cell instead of filling it

    SpriteCollectionData* Collection() const { return collection; }
    const std::string& SpriteName() const { return spriteName; }
    // None while there is nothing to show.
    const SpriteDefinition* CurrentSprite() const;
    // Another picture of this collection, or of another one. When there is none of that name, the old one stays.
    bool SetSprite(const std::string& name) { return SetSprite(collection, name); }
    bool SetSprite(SpriteCollectionData* newCollection, const std::string& name);

    // What it covers, relative to its object.
    Rect LocalBounds() const;

    Color GetColor() const override { return color; }
    void SetColor(const Color& value) override { color = value; }
    void RepositionForCell(const LayoutCellInfo& info) override;

    void Prefetch() override;
    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

    virtual void Paint(const SpritePainter& painter, const SpriteDefinition& sprite) const;
    // Where the drawing's origin lies in the shown picture, as shares of it.
    virtual Vector2 OriginShare(const SpriteDefinition& sprite) const { return sprite.OriginShare(); }
    // Whether a new size leaves its details as large as they are.
    virtual bool KeepsDetails() const { return false; }

    // Its pictures stay loaded while it is shown.
    virtual void Retain();
    virtual void Release();

    // Before `scale`.
    Vector2 UnscaledSize(const SpriteDefinition& sprite) const;

private:
    // Relative to the object; mirrored sides have negative lengths.
    Rect Place(const SpriteDefinition& sprite) const;
    std::string FindMistake() const;
    void CoverOwnMaterial(const SpriteDefinition& sprite);

    ShortRef<SpriteCollectionData> collection;
    std::string spriteName;
    mutable const SpriteDefinition* currentSprite = nullptr;  // of that name
};
