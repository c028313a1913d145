#pragma once

#include <map>
#include <string>
#include <vector>

#include "GameState.h"
#include "LevelState.h"
#include "SingletonComponent.h"
#include "TerrainBase.h"

// A curve that designers drew for early battles.
struct TerrainCurve {
    void Describe(Fields& fields);

    TerrainCurveType type = TerrainCurveType::TutorialCurve1;
    Curve curve;
};

// Owns the ground of the current battle: makes it, reshapes it, dresses its craters, and answers for it.
class TerrainManager : public SingletonComponent<TerrainManager> {
public:
    void Describe(Fields& fields);

    std::vector<Ref<TerrainBase>> terrainTemplates;
    bool shouldRandomBackgroundType = true;  // another landscape whenever the player presses play
    std::vector<TerrainCurve> terrainCurves;
    std::vector<TerrainCurveType> terrainCurveTypesTutorial;
    std::vector<TerrainCurveType> terrainCurveTypesBeginner;
    std::vector<TerrainCurveType> terrainCurveTypesGeneral;
    float countGameForBegginerCurves = 0;
    float countGameForGeneralCurves = 0;
    std::map<DecalType, float> decalDistances;  // marks of a kind are never closer than this
    float minEffectDistance = 150;              // closer effects on the ground count as stacked
    std::vector<WeaponOnTerrainType> selfDestroyedWeaponOnTerrainTypes;  // these replace one another

    // The ground has a new shape around a place; the radius is in units of the world.
    static inline Event<Vector3, float> OnTerrainChanged;
    // A tank has levelled needles that stood in its way.
    static inline Event<> OnNeedlesLevelled;

    // None for a kind without a template.
    SceneObject* CreateTerrain(BackgroundType type);
    const Ref<TerrainBase>& CurrentTerrain() const { return currentTerrain; }
    BackgroundType CurrentBackgroundType() const { return currentBackgroundType; }
    void SetCurrentBackgroundType(BackgroundType type) { currentBackgroundType = type; }
    // All at first, later all but the current one.
    std::vector<BackgroundType> AvailableBackgrounds();
    // The designers' curve for the player's experience.
    Curve GetCurveByLevelNumber() const;

    // Replaces the ground by that of another phone.
    void UpdateTerrain(const std::vector<Vector2>& points);
    bool IsPositionAboveTerrain(const Vector3& position) const;

    // Reshaping, with radiuses in the ground's own units. All is done, and told, when these return.
    void DecreaseTerrain(const Vector3& position, float radius, DecalType decalType, float decalScale,
                         BezierPlatformType craterType, float depth, bool isRectangleCrater);
    void IncreaseTerrain(const Vector3& position, float radius);
    // Raised to the lowest floor that an explosion can dig.
    Vector3 ValidExplosionPosition(const Vector3& position) const;

    // False when a mark of that kind is near already, which then stays for longer.
    bool IsMustCreateDecal(DecalType type, const Vector3& position) const;
    SceneObject* AddDecalWithType(const Vector3& position, DecalType type, float decalScale);

    void RecalculateBezierOutlineCrater(BezierPlatformType craterType);
    void CreateCraterOutline(const std::vector<int>& craterPointsIndeces, BezierPlatformType craterType);
    // Takes away the bands whose ground is gone.
    void DeleteInvisibleCraters();

    // The pictures of lingering effects, by kind. Only the kinds with a table of their own have any.
    std::vector<Ref<SceneObject>>& EffectList(WeaponOnTerrainType type);
    void AddEffectOnTerrain(WeaponOnTerrainType type, SceneObject* effect);
    void RemoveEffect(SceneObject* effect, WeaponOnTerrainType type);
    // So close that one picture stands for both.
    bool IsNearby(const Ref<SceneObject>& effect, const Vector3& position) const;
    bool IsNeedInstantiateEffectOnTerrain(WeaponOnTerrainType type, const Vector3& position);
    // The same, but an effect of another weapon makes room for the new one.
    bool IsNeedInstantiateIceOrFlameEffectOnTerrain(WeaponOnTerrainType type, WeaponType weaponType,
                                                    const Vector3& position);

    // The surface points that the latest change has moved.
    const std::vector<int>& CurrentTouchedIndecesPoints() const { return currentTouchedIndecesPoints; }

    std::vector<Vector2> keyFramePropertiesForGeneratingCurve;

protected:
    void OnEnable() override;

private:
    TerrainBase* TemplateOf(BackgroundType type) const;
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void Level_OnRoundChanged(int roundNumber);
    void MainMenuScreen_OnPlayButtonClick(LevelType levelType);

    void Reshape(const Vector3& position, float radius, bool isIncreaseTerrain, float depth, bool isRectangleCrater);

    BackgroundType currentBackgroundType = BackgroundType::Canyon;
    Ref<TerrainBase> currentTerrain;
    bool wereBackgroundsAsked = false;
    std::vector<int> currentTouchedIndecesPoints;
    std::vector<Ref<BezierPlatform>> bezierOutlinesCraters;
};
