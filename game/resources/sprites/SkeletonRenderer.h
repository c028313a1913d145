#pragma once

#include "ITweenColor.h"
#include "Renderer.h"
#include "SkeletonAnimation.h"
#include "SkeletonDataAsset.h"

// Shows a skeleton that is animated by its neighbour, and gives it its bones:
//
//     "SkeletonAnimation": { "startAnimation": "idle" }, "SkeletonRenderer": { "skeletonDataAsset": "Abrams" }
class SkeletonRenderer : public Renderer, public ITweenColor {
public:
    void Describe(Fields& fields);

    SkeletonDataAsset* Asset() const { return skeletonDataAsset; }
    // Another character; its animations begin anew.
    void SetAsset(SkeletonDataAsset* asset);

    Color GetColor() const override { return color; }
    void SetColor(const Color& value) override { color = value; }

    void Prefetch() override;
    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    // A slot's picture at this moment.
    struct Part {
        SpriteCollectionData* collection;
        const SpriteDefinition* sprite;
        Matrix4 world;
        int slot;
    };
    std::vector<Part> Parts() const;
    void Retain(bool isNeeded) const;

    ShortRef<SkeletonDataAsset> skeletonDataAsset;
    Ref<SkeletonAnimation> skeletonAnimation;
};
