#pragma once

#include "BezierGround.h"
#include "ObstacleBase.h"

// A support below a band, whose lower part reaches down.
class BezierPlatformStand : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> lowerPart;
    Ref<Sprite> upperSprite;

    void Resize(float height);
    Vector2 UpperSpriteSize() const;
};

// What bands of a kind are made of.
struct PlatformTypeInfo {
    void Describe(Fields& fields);

    BezierPlatformType type = BezierPlatformType::Grass;
    Ref<BezierPlatformStand> standTemplate;
    Ref<SceneObject> decalsTemplates;
    std::string texture;
    std::string platformEndSpriteName;
};

struct DecalTransform {
    void Describe(Fields& fields);

    Vector2 position{0.0f};
    float angle = 0;
};

// A band with its curve, and with what stands below and lies on it. Both only come with a distance between them.
struct BezierPlatformInfo {
    void Describe(Fields& fields);

    std::string textureName;  // without it, that of its kind
    int stepPerPoint = 1;
    std::vector<Vector2> basePoints;
    std::vector<BezierControlPointMode> modes;
    BezierPlatformType platformType = BezierPlatformType::Grass;
    bool hasStands = false;
    float distanceBetweenStands = 0;
    float firstStandHeight = 0;
    std::vector<Vector3> standPositions;
    bool hasDecals = false;
    float distanceBetweenDecals = 0;
    std::vector<DecalTransform> decalsTransforms;
};

// A band that stands on the field by itself. The BezierPlatform beside it shows it.
class BezierObstacle : public ObstacleBase {
public:
    void Describe(Fields& fields);

    BezierPlatformInfo description;
    std::vector<PlatformTypeInfo> platformTypeInfos;
    Ref<Transform> standParent;
    Ref<Transform> decalsParent;
    Ref<Sprite> leftEdge;  // the caps at its ends, drawn from their middle
    Ref<Sprite> rightEdge;

    std::string TemplateName() const override { return "BezierPlatform"; }
    // As the description says.
    void Construct();

protected:
    std::string Serialize() const override;
    void Deserialize(const std::string& text) override;

private:
    void UpdateEdges(const PlatformTypeInfo& kind);
    void CreateStands(const PlatformTypeInfo& kind);
    void CreateDecals(const PlatformTypeInfo& kind);
};

// The same for a BezierGround.
class BezierGroundObstacle : public BezierObstacle {
public:
    std::string TemplateName() const override { return "BezierGround"; }

protected:
    std::string Serialize() const override;
    void Deserialize(const std::string& text) override;
};
