/*
 * Builds an obstacle from a description and turns it back into text. Deserialize reads the
 * description and calls Construct, which shapes the band first and then adds ends, stands and
 * decals from the templates of the platform's type. Serialize reads the present curve and places
 * from the scene rather than from the description. The ground variant wraps the same text together
 * with the picture of its top band.
 */
#include "BezierObstacle.h"

#include "Collider.h"
#include "Json.h"
#include "SceneObjectExtension.h"

COMPONENT(BezierPlatformStand);
COMPONENT(BezierObstacle);
COMPONENT(BezierGroundObstacle);

void BezierPlatformStand::Describe(Fields& fields) { FIELDS(lowerPart, upperSprite); }

void BezierPlatformStand::Resize(float height) { lowerPart->size.y = height; }

Vector2 BezierPlatformStand::UpperSpriteSize() const { return upperSprite->LocalBounds().Size(); }

void PlatformTypeInfo::Describe(Fields& fields) {
    FIELDS(type, standTemplate, decalsTemplates, texture, platformEndSpriteName);
}

void DecalTransform::Describe(Fields& fields) { FIELDS(position, angle); }

void BezierPlatformInfo::Describe(Fields& fields) {
    FIELDS(textureName, stepPerPoint, basePoints, modes, platformType, hasStands, distanceBetweenStands,
           firstStandHeight, standPositions, hasDecals, distanceBetweenDecals, decalsTransforms);
}

void BezierObstacle::Describe(Fields& fields) {
    ObstacleBase::Describe(fields);
    FIELDS(description, platformTypeInfos, standParent, decalsParent, leftEdge, rightEdge);
}

void BezierObstacle::Construct() {
    constexpr float STEP = 0.01f;
    const auto known = std::ranges::find(platformTypeInfos, description.platformType, &PlatformTypeInfo::type);
    // An unknown type gets an empty kind, without templates or an end sprite, so the band is built
    // bare.
    const PlatformTypeInfo kind = known == platformTypeInfos.end() ? PlatformTypeInfo() : *known;
    BezierPlatform& band = *Ref(Get<BezierPlatform>());
    band.platformType = description.platformType;
    band.stepPerPoint = description.stepPerPoint;
    const std::string& picture = description.textureName.empty() ? kind.texture : description.textureName;
    if (!picture.empty()) {
        band.SetSprite(picture);
    }
    // Points and step have to be set before the band is built, and the ends come after it, because
    // they read its corners.
    BezierSpline::SetPoints(band.GetSpline(), description.basePoints, description.modes);
    band.ConstructPlatform(band.GetSpline().GetLength(STEP));
    UpdateEdges(kind);
    CreateStands(kind);
    CreateDecals(kind);
}

// Its upper corner meets that of the band.
static void PlaceEdge(Sprite& edge, const std::string& sprite, const Strip& band, int stretch, float side) {
    edge.SetSprite(sprite);
    const Vector2 size = edge.LocalBounds().Size();
    // The line from the lower to the upper edge, turned back by 90, gives the direction of the
    // band: upright means 0. For an end of 40 by 20 on the left, the centre then lies 20 to the
    // left of the upper corner and 10 below it.
    const float angle = AngleOf(XY(band.Upper(stretch) - band.Lower(stretch))) - 90;
    const Vector2 along = DirectionOf(angle);
    const Vector2 up(-along.y, along.x);
    edge.GetTransform().SetLocalPosition(band.Upper(stretch) + WithZ(side * size.x / 2 * along - size.y / 2 * up));
    edge.GetTransform().SetLocalAngle(angle);
    if (BoxCollider* const box = edge.Get<BoxCollider>()) {
        // Follows the sprite, whose size is known only once it has been set.
        box->size = size;
    }
}

void BezierObstacle::UpdateEdges(const PlatformTypeInfo& kind) {
    const Strip& band = Ref(Get<BezierPlatform>())->Band();
    if (leftEdge && rightEdge && !kind.platformEndSpriteName.empty() && band.StretchCount() > 0) {
        PlaceEdge(*leftEdge, kind.platformEndSpriteName, band, 0, -1);
        // The corner after the last stretch, hence the count itself and not one less.
        PlaceEdge(*rightEdge, kind.platformEndSpriteName, band, band.StretchCount(), 1);
    }
}

void BezierObstacle::CreateStands(const PlatformTypeInfo& kind) {
    // Cleared before the checks, so building again without stands removes the old ones.
    if (standParent) {
        DestroyAllChildren(*standParent);
    }
    // The distance only tells whether stands are wanted; their places come from the description.
    if (!description.hasStands || description.distanceBetweenStands <= 0 || !kind.standTemplate || !standParent) {
        return;
    }
    for (const Vector3& position : description.standPositions) {
        BezierPlatformStand* const stand = Clone(kind.standTemplate, standParent);
        stand->GetTransform().SetLocalPosition(position);
        // A stand that is placed higher is longer by as much: with a first height of 300 and y =
        // 50 it is 350.
        stand->Resize(description.firstStandHeight + position.y);
    }
}

void BezierObstacle::CreateDecals(const PlatformTypeInfo& kind) {
    // As with the stands, old decals go even if no new ones follow.
    if (decalsParent) {
        DestroyAllChildren(*decalsParent);
    }
    if (!description.hasDecals || description.distanceBetweenDecals <= 0 || !kind.decalsTemplates || !decalsParent) {
        return;
    }
    for (const DecalTransform& place : description.decalsTransforms) {
        Transform& decal = Clone(kind.decalsTemplates, decalsParent)->GetTransform();
        decal.SetLocalPosition(WithZ(place.position));
        decal.SetLocalAngle(place.angle);
    }
}

// Where everything is now: it may have been moved.
std::string BezierObstacle::Serialize() const {
    // A copy, so saving leaves the description alone. What isn't read from the scene below, such
    // as the step, keeps its described value.
    BezierPlatformInfo info = description;
    const BezierPlatform& band = *Ref(Get<BezierPlatform>());
    info.basePoints = band.GetSpline().BasePoints();
    info.modes = band.GetSpline().Modes();
    info.platformType = band.platformType;
    // Without stands in use, the stored places are kept rather than replaced by an empty list.
    if (info.hasStands && standParent) {
        info.standPositions.clear();
        for (const Transform* stand : standParent->Children()) {
            info.standPositions.push_back(stand->LocalPosition());
        }
    }
    if (info.hasDecals && decalsParent) {
        info.decalsTransforms.clear();
        for (const Transform* decal : decalsParent->Children()) {
            info.decalsTransforms.push_back({XY(decal->LocalPosition()), decal->LocalAngle()});
        }
    }
    return Json::Serialize(info);
}

void BezierObstacle::Deserialize(const std::string& text) {
    // Text that can't be parsed gives a default description, and building still runs, which clears
    // the former stands and decals.
    description = Json::Deserialize<BezierPlatformInfo>(text).value_or(BezierPlatformInfo());
    Construct();
}

namespace {

// platformInfo holds the whole text of the base class as one string, so it is JSON within JSON and
// is parsed in two steps.
struct BezierGroundTopInfo {
    void Describe(Fields& fields) { FIELDS(platformInfo, groundTopTextureName); }

    std::string platformInfo;
    std::string groundTopTextureName;
};

}  // namespace

std::string BezierGroundObstacle::Serialize() const {
    const Ref<BezierLine>& top = Ref(Get<BezierGround>())->groundTop;
    // Without a top band the name is left empty.
    return Json::Serialize(BezierGroundTopInfo{BezierObstacle::Serialize(), top ? top->SpriteName() : ""});
}

void BezierGroundObstacle::Deserialize(const std::string& text) {
    const BezierGroundTopInfo info = Json::Deserialize<BezierGroundTopInfo>(text).value_or(BezierGroundTopInfo());
    if (const Ref<BezierLine>& top = Ref(Get<BezierGround>())->groundTop) {
        // Set before the base class reads its part, since that builds the platform and the top
        // band along with it.
        top->SetSprite(info.groundTopTextureName);
    }
    BezierObstacle::Deserialize(info.platformInfo);
}
