#pragma once

#include <map>

#include "CameraInfo.h"
#include "Collider.h"
#include "Ground.h"
#include "MeshRenderer.h"
#include "TerrainTypes.h"
#include "WeaponOnTerrainInfo.h"

class Background;
class BezierPlatform;
class DecalRoot;
class DestroyTerrainEffect;
class IBattleCamera;
class SpriteMesh;

// The ground of one battle: a surface made from a curve when the battle begins, which shots reshape.
class TerrainBase : public Component {
public:
    void Describe(Fields& fields);

    // The surface has its shape: what belongs on it may come.
    static inline Event<TerrainBase*> OnTerrainStarted;

    // Of a template, while the curtain closes in front of another screen.
    void PrefetchPictures() const;

    BackgroundType type = BackgroundType::None;

    // Where others put what belongs to the ground.
    Ref<Transform> stonesRoot;
    Ref<Transform> craterBezierRoot;
    Ref<Transform> decalsRoot;
    Ref<Transform> effectsRoot;
    Ref<Transform> objectsRoot;
    Ref<Transform> bonusesRoot;

    // The surface in its own units, of which each is `terrainScale` units of the world.
    float terrainScale = 160;
    float distanceBetweenPoints = 0.3f;
    int surfacePointCount = 460;
    float bottom = -15;
    // Shows the shape of the ground once more, as the mask for marks and bands.
    Ref<MeshRenderer> groundMask;
    float groundSpriteScale = 33;       // width of the texture; it is half as high
    std::vector<Ref<Transform>> quads;  // beside the field, the first one to the left
    Ref<BezierPlatform> outlineTemplate;
    // What dresses craters: the first of a kind serves.
    std::vector<Ref<BezierPlatform>> craterOutlineTemplates;
    std::vector<Ref<DecalRoot>> decals;
    Ref<DestroyTerrainEffect> aboveDestoyEffect;

    bool useGeneratedCurve = true;
    bool isDebugGeneration = false;  // counts `debugMatchesCount` battles instead of the player's
    int debugMatchesCount = 10;
    int matchesCountForSwitchDifficulty = 10;
    bool isGentleAtFirst = true;  // in the player's first battles
    float minOffsetXEasy = 0.02f;
    float maxOffsetXEasy = 0.08f;
    float terrainCurveSegmengDegreesAngle = 45;
    int stepsPerHeight = 1;  // of a random surface: with 2, every other step is level
    // Heights of the surface in the world, before and after that count.
    float topLimitGenerateEasy = 2000;
    float bottomLimitGenerateEasy = 1200;
    float topLimitGenerateHard = 3000;
    float bottomLimitGenerateHard = 1200;
    // Heights that shots leave, of the ground itself.
    float topLimitDestroy = 3000;
    float bottomLimitDestroy = 990;

    Ref<Background> backgroundTemplate;
    float backgroundScale = 315;
    Vector3 backgroundLocalPosition{5500, 1780, 1320};
    LevelCameraSettings horizontalLevelCameraSettings;
    LevelCameraSettings verticalLevelCameraSettings;

    // Limits in the world: of weapons in flight, of tanks and objects, and where tanks begin.
    float leftWeaponBorder = -8300;
    float rightWeaponBorder = 8300;
    float downBorder = -2900;
    float upBorder = 20000;
    float leftBorder = -10400;
    float rightBorder = 10300;
    float leftTankSpawnBorder = -10400;
    float rightTankSpawnBorder = 10300;
    float tankOffestByBorders = 0.8f;

    // The number of the step below a place; the surface point to its left is one further.
    int GetRoutIndex(const Vector3& position) const { return GetRoutIndex(position.x); }
    int GetRoutIndex(float x) const;
    // Between two surface points, in the world.
    float PointDistance() const { return distanceBetweenPoints * terrainScale; }

    // The surface point to the left of a place.
    int SurfaceIndex(float x) const { return GetRoutIndex(x) + 1; }
    // The place in the world of a surface point, counted from 1 on the left; beyond the ends, the last one there is.
    Vector2 SurfacePoint(int index) const;
    Vector2 SurfaceAt(float x) const { return SurfacePoint(SurfaceIndex(x)); }

    // In the space of this object; see Ground for their order.
    const std::vector<Vector2>& StartTerrainPoints() const { return ground.Points(); }
    const Ground& GetGround() const { return ground; }
    // False, and nothing changed, when the points don't fit this ground.
    bool SetStartTerrainPoints(const std::vector<Vector2>& points);
    PolygonCollider* TerrainCollider() const { return Get<PolygonCollider>(); }

    // Reshapes the surface with a radius in the surface's own units, and shows it. Returns the points that moved.
    std::vector<int> RecalculateCollider(const Vector3& position, float radius, bool isIncreaseTerrain,
                                         float craterDepth, bool isRectangleCrater);
    // Levels spikes of one point, for a tank that drives over them. The second shows what the first one changed.
    void SmoothTerrainPoints(int index);
    bool SmoothTerrainMesh();  // true when there was something to smooth
    // Lowers one point to a height in the world.
    void RecalculateTerrainPoint(int startIndex, float newPosY, bool isDecrease);

    // The bands along the surface hide where craters took their ground.
    const std::vector<Ref<BezierPlatform>>& Outlines() const { return outlines; }

    // The marks, and the pictures of lingering effects by their kind.
    std::vector<Ref<SceneObject>> decalsOnTerrain;
    std::map<WeaponOnTerrainType, std::vector<Ref<SceneObject>>> effectsOnTerrain;

    // Draws a ground on a mesh that has its triangles; the picture repeats after so many units.
    static void Show(const Ground& ground, SpriteMesh& mesh, Vector2 pictureSize);

    Background* GetBackground();
    void UpdateBackground(const IBattleCamera& camera);

protected:
    void Start() override;

private:
    std::vector<Vector2> GenerateKeyFrameProperties() const;
    void InitializeTerrain();
    void ShapeSurface();
    static Curve GenerateTerrainCurve(const std::vector<Vector2>& keyFrames);
    void PlaceQuads();
    void DrawOutline();
    void ShowGround();
    void LayOutlines();

    Ground::Limits DestroyLimits() const { return {bottomLimitDestroy, topLimitDestroy}; }

    Ground ground;
    std::vector<Ref<BezierPlatform>> outlines;
    std::vector<Vector2> grownPoints;  // where the surface band lies: it stays behind in craters
    Ref<Background> background;
    bool isNeedRecalcalateCollider = false;
};
