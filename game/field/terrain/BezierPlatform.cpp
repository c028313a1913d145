/*
 * Lays a textured band along the spline of its object and scatters sprites over it.
 * ConstructPlatform samples the curve into the strip first, because the scattering takes its count
 * of stretches from there, and then may start a change of colour on the band and its items.
 * RebuildBand replaces only the strip. KeepToSurface later works on the same strip and list of
 * items to drop what has lost the ground.
 */
#include "BezierPlatform.h"

#include "ArrayExtention.h"
#include "Collider.h"
#include "GUIManager.h"
#include "Random.h"
#include "SceneObject.h"
#include "Sprite.h"
#include "TweenColor.h"

COMPONENT(BezierPlatform);

void BezierPlatform::Items::Describe(Fields& fields) {
    FIELDS(collection, sprites, anchor, tilt, minScale, maxScale, minDistance, maxDistance, sortingOrder);
}

void BezierPlatform::Describe(Fields& fields) {
    SpriteMesh::Describe(fields);
    FIELDS(platformType, height, taperLength, stepPerPoint, grassItems, gradientItems, gradientPositionCoef, beginColor,
           endColor, changeColorDuration);
}

// Without a picture it is 0, so the lower edge of the band and the items on it fall onto the
// curve.
float BezierPlatform::Height() const {
    const SpriteDefinition* const picture = CurrentSprite();
    return picture ? picture->size.y * height : 0.0f;
}

void BezierPlatform::ConstructPlatform(float length) {
    RebuildBand();
    // Tufts begin at 0.1 to 0.2 of the height below the curve. The larger items all begin equally
    // deep, as both of their bounds are the same.
    Scatter(grassItems, length, 0.1f, 0.2f);
    Scatter(gradientItems, length, gradientPositionCoef, gradientPositionCoef);
    if (changeColorDuration <= 0) {
        return;
    }
    // CoolDown passes on only the end colour and the duration, so the begin colour has to be on
    // each sprite beforehand.
    color = beginColor;
    CoolDown(Owner());
    for (const Ref<Sprite>& item : items) {
        item->SetColor(beginColor);
        CoolDown(item->Owner());
    }
}

void BezierPlatform::CoolDown(SceneObject& object) const {
    TweenColor& tween = *TweenColor::SetColor(object, endColor, changeColorDuration);
    const GUIManager* const curves = GUIManager::InstanceIfExist();
    // A default curve steps in when there is no GUIManager or it has no curve of that name.
    tween.animationCurve = (curves ? curves->GetCurve("CraterOutlineChangeColor") : std::nullopt).value_or(Curve());
    tween.useCurve = true;
}

void BezierPlatform::RebuildBand() {
    const BezierSpline& spline = GetSpline();
    const int stretchCount = stepPerPoint * spline.CurveCount();
    std::vector<Vector3> points;
    float length = 0;
    // Equal steps of t, not of distance: 2 segments at 4 steps each give 8 stretches and 9 points.
    // A spline without a segment gives no points, which also keeps the divisions by the count away
    // from 0.
    for (int i = 0; stretchCount > 0 && i <= stretchCount; ++i) {
        points.push_back(spline.GetPoint(static_cast<float>(i) / stretchCount));
        length += i > 0 ? Length(points[i] - points[i - 1]) : 0;
    }

    const SpriteDefinition* const picture = CurrentSprite();
    const float textureLength = picture ? picture->size.x * height : length;
    // How many stretches the picture covers at its scaled width: 50 units wide on a curve of 400
    // with 16 stretches makes 50 * 16 / 400 = 2. It is at least 1, however narrow the picture.
    strip = Strip(std::max(RoundToInt(textureLength * stretchCount / std::max(length, 1.0f)), 1));
    float along = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        along += i > 0 ? Length(points[i] - points[i - 1]) : 0;
        // The root rounds the ends off: with a taper of 100, the band has half its thickness at 25
        // from an end and all of it from 100 on.
        const float thickness = taperLength > 0 ? std::sqrt(Clamp01(std::min(along, length - along) / taperLength)) : 1;
        AddTo(strip, points[i], spline.GetNormale(static_cast<float>(i) / stretchCount), thickness);
    }
    // Stretches that KeepToSurface has hidden are shown again by this.
    ShowBand([](int) { return true; });
    ConstructCollider();
}

void BezierPlatform::ConstructCollider() {
    if (PolygonCollider* const outline = Get<PolygonCollider>()) {
        outline->SetPoints(strip.Outline());
    }
}

// Both edges shrink with the thickness, so they meet on the curve where it is 0.
void BezierPlatform::AddTo(Strip& band, Vector3 point, Vector3 normal, float thickness) const {
    constexpr float OVERLAP = 12;  // over the edge, so that no bare earth shows above the band
    band.Add(point - normal * Height() * thickness, point + normal * OVERLAP * thickness);
}

// Only the triangles depend on the predicate. The strip stays whole, so a later call can show
// again what this one hides.
template <class IsVisible>
void BezierPlatform::ShowBand(IsVisible isVisible) {
    SetMeshVertices(strip.Vertices());
    SetMeshUV(strip.TextureUV());
    SetMeshTriangles(strip.Triangles(isVisible));
}

void BezierPlatform::Scatter(const Items& kind, float length, float minDepth, float maxDepth) {
    const BezierSpline& spline = GetSpline();
    const int last = strip.StretchCount();
    for (int i = 1; i <= last && !kind.sprites.empty();) {
        const float t = static_cast<float>(i) / last;
        const Vector3 normal = spline.GetNormale(t);
        // As a child of the band it shares the space of the spline, whose points can thus serve as
        // local positions.
        SceneObject* const object = SceneObject::Create("Item", &GetTransform());
        Transform& place = object->GetTransform();
        place.SetLocalPosition(spline.GetPoint(t) - normal * Height() * Random::Range(minDepth, maxDepth));
        place.SetLocalScale(
            {Random::Range(kind.minScale.x, kind.maxScale.x), Random::Range(kind.minScale.y, kind.maxScale.y), 1});
        // A normal of (-0.7, 0.7) gives 45 degrees, or 22.5 with a tilt of 0.5. The ratio keeps
        // the angle within 90 degrees either way, so items don't turn upside down under an
        // overhang. On a vertical stretch there is no ratio, and the angle is left alone.
        if (normal.y != 0) {
            place.SetLocalAngle(-std::atan(normal.x / normal.y) * RADIANS_TO_DEGREES * kind.tilt);
        }
        Sprite* const item = object->Add<Sprite>();
        item->anchor = kind.anchor;
        item->SetSprite(kind.collection, RandomObject(kind.sprites));
        item->sortingLayer = sortingLayer;
        item->sortingOrder = kind.sortingOrder;
        items.push_back(item);

        const float share = Random::Range(kind.minDistance, kind.maxDistance) / std::max(length, 1.0f);
        // A distance of 50 on a length of 400 with 16 stretches moves on by 2. At least one
        // stretch is taken, or distances of 0 would never end the loop.
        i += std::max(static_cast<int>(share * last), 1);
    }
}

void BezierPlatform::KeepToSurface(const Ground& ground) {
    constexpr float TOLERANCE = 30;
    const auto isOnSurface = [&](const Vector3& point, float distance) {
        return ground.IsNearSurface(XY(point), distance);
    };
    // A stretch needs both of its ends near the surface, so one that reaches out over a crater
    // goes as a whole.
    ShowBand([&](int stretch) {
        return isOnSurface(strip.Upper(stretch), TOLERANCE) && isOnSurface(strip.Upper(stretch + 1), TOLERANCE);
    });
    // Unlike stretches, items are gone for good. Each leaves the list in the same pass that
    // destroys its object, so that no later call finds it there.
    std::erase_if(items, [&](const Ref<Sprite>& item) {
        const bool isLost = !isOnSurface(item->GetTransform().LocalPosition(), TOLERANCE);
        if (isLost) {
            Destroy(&item->Owner());
        }
        return isLost;
    });
}
