#pragma once

#include "BezierSpline.h"
#include "Ground.h"
#include "SceneObject.h"
#include "SpriteMesh.h"
#include "Strip.h"
#include "TerrainTypes.h"

// A textured band along the curve of its object, with tufts and shades on it: the grass on the surface, or the rim of
// a crater, whose colours cool down.
class BezierPlatform : public SpriteMesh {
public:
    void Describe(Fields& fields);

    // Sprites that are scattered over the band, at distances in units of the world.
    struct Items {
        void Describe(Fields& fields);

        ShortRef<SpriteCollectionData> collection;
        std::vector<std::string> sprites;
        SpriteAnchor anchor = SpriteAnchor::LowerCenter;
        float tilt = 1;  // the share of the slope that they lean with
        Vector2 minScale{1.0f};
        Vector2 maxScale{1.0f};
        float minDistance = 0;
        float maxDistance = 0;
        int sortingOrder = 0;
    };

    BezierPlatformType platformType = BezierPlatformType::Grass;
    float height = 1;       // times that of the drawing; the picture keeps its proportions
    float taperLength = 0;  // over which it gets thinner towards its ends
    int stepPerPoint = 1;   // stretches for each segment of the curve

    Items grassItems;
    Items gradientItems;                // what is larger than tufts
    float gradientPositionCoef = 0.2f;  // how deep in the band it begins, as a share of the height

    Color32 beginColor;
    Color32 endColor;
    float changeColorDuration = 0;

    BezierSpline& GetSpline() const { return *Owner().GetOrAdd<BezierSpline>(); }
    float Height() const;

    // Lays the band and what lies on it; the length is that of the curve.
    virtual void ConstructPlatform(float length);
    // Follows the curve anew, with its collider if it has one. What is on the band stays as it is.
    void RebuildBand();
    const Strip& Band() const { return strip; }
    // Hides what hangs in the air or lies buried since the ground has changed.
    void KeepToSurface(const Ground& ground);

protected:
    // The thickness is a share of the whole one.
    virtual void AddTo(Strip& band, Vector3 point, Vector3 normal, float thickness) const;
    virtual void ConstructCollider();

private:
    template <class IsVisible>
    void ShowBand(IsVisible isVisible);
    void Scatter(const Items& kind, float length, float minDepth, float maxDepth);
    void CoolDown(SceneObject& object) const;

    Strip strip;
    std::vector<Ref<Sprite>> items;
};
