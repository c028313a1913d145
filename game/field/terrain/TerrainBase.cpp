/*
 * Makes the battle's ground when it starts, then reshapes and shows it as shots and tanks change
 * it. Start shapes the surface from a curve, gives the mesh its triangles, lays the outline and
 * then announces the ground. Later changes go to the Ground object first, and ShowGround copies
 * its points to both mesh and collider. A second set of points, grownPoints, holds the line of the
 * bands: it follows mounds but not craters.
 */
#include "TerrainBase.h"

#include "Background.h"
#include "BezierPlatform.h"
#include "DecalRoot.h"
#include "DestroyTerrainEffect.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "LevelObject.h"
#include "ProgressManager.h"
#include "SceneObject.h"
#include "SpriteMesh.h"
#include "TerrainManager.h"

COMPONENT(TerrainBase);

void TerrainBase::Describe(Fields& fields) {
    FIELDS(type, stonesRoot, craterBezierRoot, decalsRoot, effectsRoot, objectsRoot, bonusesRoot, terrainScale,
           distanceBetweenPoints, surfacePointCount, bottom, groundMask, groundSpriteScale, quads, outlineTemplate,
           craterOutlineTemplates, decals, aboveDestoyEffect, useGeneratedCurve, isDebugGeneration, debugMatchesCount,
           matchesCountForSwitchDifficulty, minOffsetXEasy, maxOffsetXEasy, terrainCurveSegmengDegreesAngle,
           stepsPerHeight, topLimitGenerateEasy, bottomLimitGenerateEasy, topLimitGenerateHard, bottomLimitGenerateHard,
           topLimitDestroy, bottomLimitDestroy, backgroundTemplate, backgroundScale, backgroundLocalPosition,
           horizontalLevelCameraSettings, verticalLevelCameraSettings, leftWeaponBorder, rightWeaponBorder, downBorder,
           upBorder, leftBorder, rightBorder, leftTankSpawnBorder, rightTankSpawnBorder, tankOffestByBorders);
    // These lower limits keep later divisions away from zero: by the point distance, by the
    // texture size and by the smallest key frame step. Two surface points are the fewest that form
    // a stretch.
    fields.Limit(&terrainScale, 0.001);
    fields.Limit(&distanceBetweenPoints, 0.001);
    fields.Limit(&surfacePointCount, 2, 10'000);
    fields.Limit(&stepsPerHeight, 1);
    fields.Limit(&minOffsetXEasy, 0.001);
}

int TerrainBase::GetRoutIndex(float x) const {
    const float distance = std::abs(x - GetTransform().LocalPosition().x);
    // Truncates to the step below: with 0.3 * 160 = 48 units between points, a place 100 units
    // along is in step 2, and surface point 3 lies at 96.
    return static_cast<int>(distance / PointDistance());
}

Vector2 TerrainBase::SurfacePoint(int index) const {
    return ground.SurfacePoint(index) + XY(GetTransform().LocalPosition());
}

bool TerrainBase::SetStartTerrainPoints(const std::vector<Vector2>& points) {
    // The number of points must match, so this ground has to be initialized before points from
    // elsewhere can fit.
    if (!ground.SetPoints(points)) {
        return false;
    }
    ShowGround();
    // The bands take the received surface as it is, so they lie in its craters too.
    grownPoints = points;
    LayOutlines();
    return true;
}

void TerrainBase::Start() {
    if (LevelObject* const marker = Get<LevelObject>()) {
        marker->collideObjectType = CollideObjectType::Terrain;
    }
    InitializeTerrain();
    DrawOutline();
    // Comes last, so that listeners find the surface, its collider and its outline in place.
    OnTerrainStarted(this);
}

void TerrainBase::PrefetchPictures() const {
    if (backgroundTemplate) {
        Renderer::PrefetchAll(backgroundTemplate->Owner());
    }
    Renderer::PrefetchAll(Owner());
}

void TerrainBase::InitializeTerrain() {
    TerrainManager& manager = *TerrainManager::Instance();
    ground = Ground(surfacePointCount, PointDistance(), bottom * terrainScale);

    // Where the battle isn't decided, the key frames already in the manager are used, so they must
    // have arrived before this runs.
    if (IBattle::IsDecidedHere()) {
        manager.keyFramePropertiesForGeneratingCurve = GenerateKeyFrameProperties();
    }
    ShapeSurface();

    SpriteMesh& earth = *Ref(Get<SpriteMesh>());
    // Triangles join neighbouring columns, hence one fewer than the points. They refer to indices,
    // so moving points later doesn't call for new ones.
    earth.SetMeshTriangles(Triangulator::TriangulateTerrain(surfacePointCount - 1));
    if (groundMask) {
        groundMask->mesh = &earth.CachedMesh();
        groundMask->OwnMaterial().mask = Material::Mask::Write;
    }
    ShowGround();
    PlaceQuads();
}

void TerrainBase::ShapeSurface() {
    const TerrainManager& manager = *TerrainManager::Instance();
    // Without the gentle start the count is as high as it can be, which passes both tests below.
    // With the defaults, up to 1 battle uses the level's curve, 2 to 9 a generated one with easy
    // limits, and 10 or more the hard limits.
    const int battleCount =
        isGentleAtFirst ? ProgressManager::Instance()->BattleCount() : std::numeric_limits<int>::max();
    const Curve curve = useGeneratedCurve && battleCount > 1
                            ? GenerateTerrainCurve(manager.keyFramePropertiesForGeneratingCurve)
                            : manager.GetCurveByLevelNumber();
    // The debug count affects the height limits alone; the choice of curve above still uses the
    // real one.
    const int matchesCount = isDebugGeneration ? debugMatchesCount : battleCount;
    const bool isEasy = matchesCount < matchesCountForSwitchDifficulty;
    // The limits are heights in the world, while the ground's points are relative to this object.
    const float height = Position().y;
    ground.ShapeSurface(curve, (isEasy ? bottomLimitGenerateEasy : bottomLimitGenerateHard) - height,
                        (isEasy ? topLimitGenerateEasy : topLimitGenerateHard) - height);
}

// Flat at every key, so that the surface never leaves the heights of its neighbours.
Curve TerrainBase::GenerateTerrainCurve(const std::vector<Vector2>& keyFrames) {
    std::vector<Curve::Key> keys;
    for (const Vector2& frame : keyFrames) {
        keys.push_back({frame.x, frame.y, 0, 0});
    }
    return Curve(std::move(keys));
}

std::vector<Vector2> TerrainBase::GenerateKeyFrameProperties() const {
    return GenerateKeyFrames({minOffsetXEasy, maxOffsetXEasy, terrainCurveSegmengDegreesAngle, stepsPerHeight});
}

void TerrainBase::PlaceQuads() {
    constexpr float GAP = 100;
    for (size_t i = 0; i < quads.size(); ++i) {
        Transform* const quad = Clone(&*quads[i], &GetTransform());
        // Half the quad's width puts its edge, not its middle, GAP beyond the border: one 400 wide
        // goes 300 units out. Quads after the first all go to the right.
        const float away = quad->LocalScale().x / 2 + GAP;
        quad->SetPosition({i == 0 ? leftBorder - away : rightBorder + away, 0, 0});
    }
}

void TerrainBase::Show(const Ground& ground, SpriteMesh& mesh, Vector2 pictureSize) {
    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;
    for (const Vector2& point : ground.Points()) {
        vertices.push_back(WithZ(point));
        // Coordinates pass 1 where the ground is larger than the picture: with a width of 33 * 160
        // = 5280, x = 7920 gives u = 1.5.
        uv.push_back(point / pictureSize);
    }
    mesh.SetMeshVertices(std::move(vertices));
    mesh.SetMeshUV(std::move(uv));
}

// Has to follow each change to the ground, or the picture and the collider keep the old shape.
void TerrainBase::ShowGround() {
    const float textureWidth = terrainScale * groundSpriteScale;
    Show(ground, *Ref(Get<SpriteMesh>()), {textureWidth, textureWidth / 2});
    TerrainCollider()->SetPoints(ground.Points());
}

void TerrainBase::DrawOutline() {
    constexpr Vector3 OUTLINE_POSITION(0, 10, -5);
    // Copied even when there is no outline, because RecalculateCollider writes to grownPoints by
    // index.
    grownPoints = ground.Points();
    if (!outlineTemplate) {
        return;
    }
    BezierPlatform* const outline = Clone(outlineTemplate, &GetTransform());
    outline->GetTransform().SetLocalPosition(OUTLINE_POSITION);
    outline->GetSpline().SetPointsInRange(grownPoints, 1, ground.SurfaceCount() + 1);
    outline->ConstructPlatform(rightBorder - leftBorder);
    outlines.push_back(outline);
}

std::vector<int> TerrainBase::RecalculateCollider(const Vector3& position, float radius, bool isIncreaseTerrain,
                                                  float craterDepth, bool isRectangleCrater) {
    const Vector2 center = XY(GetTransform().ToLocal(position));
    // The radius is scaled to the ground's units, 2 becoming 320 by default; craterDepth is passed
    // on as it is. Raising takes precedence over the rectangular shape.
    const float size = terrainScale * radius;
    const Ground::Change change = isIncreaseTerrain   ? ground.Raise(center, size, DestroyLimits())
                                  : isRectangleCrater ? ground.CutShaft(center, size, craterDepth, DestroyLimits())
                                                      : ground.CutCrater(center, size, DestroyLimits());
    ShowGround();
    // Craters skip this, so the bands stay where the surface was before the shot.
    if (isIncreaseTerrain) {
        for (const int index : change.movedPoints) {
            grownPoints[index] = ground.Points()[index];
        }
        LayOutlines();
    }
    if (!change.fallingEarth.empty() && aboveDestoyEffect) {
        DestroyTerrainEffect* const effect = Clone(aboveDestoyEffect, stonesRoot);
        // The falling points are in this object's space, so the effect takes its position. They
        // are handed over right after cloning, as the effect's Start decides by them.
        effect->SetPosition(Position());
        effect->touchedTerrainPoints = change.fallingEarth;
    }
    return change.movedPoints;
}

void TerrainBase::LayOutlines() {
    for (const Ref<BezierPlatform>& outline : outlines) {
        outline->GetSpline().SetPointsInRange(grownPoints, 1, ground.SurfaceCount() + 1);
        outline->RebuildBand();
    }
}

// Adds to the flag instead of setting it, so a later call that finds no spike doesn't cancel an
// earlier one that did.
void TerrainBase::SmoothTerrainPoints(int index) { isNeedRecalcalateCollider |= ground.Smooth(index, DestroyLimits()); }

bool TerrainBase::SmoothTerrainMesh() {
    // Reading and clearing in one step lets many smoothed indices share a single rebuild of mesh
    // and collider.
    const bool hasChanged = std::exchange(isNeedRecalcalateCollider, false);
    if (hasChanged) {
        ShowGround();
        TerrainManager::OnNeedlesLevelled();
    }
    return hasChanged;
}

void TerrainBase::RecalculateTerrainPoint(int startIndex, float newPosY, bool isDecrease) {
    std::vector<Vector2> points = ground.Points();
    // at() throws for an index outside the ring, a negative one included, since the cast makes it
    // huge.
    float& height = points.at(static_cast<size_t>(startIndex)).y;
    // Can lower a point but not lift it, and does nothing at all when isDecrease is false. The
    // limits for shots don't apply here.
    if (isDecrease && newPosY - Position().y <= height) {
        height = newPosY - Position().y;
        ground.SetPoints(points);
        ShowGround();
    }
}

Background* TerrainBase::GetBackground() {
    // Made at the first request and kept afterwards; without a template the result stays null,
    // which UpdateBackground checks.
    if (!background && backgroundTemplate) {
        background = Clone(backgroundTemplate, &GetTransform());
        background->GetTransform().SetLocalScale(Vector3(backgroundScale));
        background->GetTransform().SetLocalPosition(backgroundLocalPosition);
        background->InitBackground();
    }
    return background;
}

void TerrainBase::UpdateBackground(const IBattleCamera& camera) {
    if (Background* const scenery = GetBackground()) {
        scenery->UpdateBackground(camera.CameraPosition(), camera.RelativeScale(),
                                  camera.Scale() / camera.LevelSettings().startScale,
                                  ground.LowestSurfaceHeight() + Position().y);
    }
}
