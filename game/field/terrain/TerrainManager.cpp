/*
 * Keeps the ground of the current battle, cloned from a template, and answers questions about its
 * height, backgrounds, curves and lingering effects. Events drive it: pressing play may pick a
 * landscape, the Versus state prefetches its pictures, a new round ages the marks and drops bands
 * without ground, and going from the game to the menu destroys the bands. Effects and marks are
 * stored on the terrain itself, while the crater bands are listed here. The height test and the
 * effect lists need a current terrain, so CreateTerrain has to succeed before they are used.
 */
#include "TerrainManager.h"

#include "ArrayExtention.h"
#include "BezierPlatform.h"
#include "DecalRoot.h"
#include "GameManager.h"
#include "IBattle.h"
#include "IEffectOnTerrain.h"
#include "MenuEvents.h"
#include "ProgressManager.h"
#include "SceneObject.h"

COMPONENT(TerrainManager);

void TerrainCurve::Describe(Fields& fields) { FIELDS(type, curve); }

// The state of a running battle, such as currentTerrain and the crater bands, is not among these
// fields.
void TerrainManager::Describe(Fields& fields) {
    FIELDS(terrainTemplates, currentBackgroundType, shouldRandomBackgroundType, terrainCurves,
           terrainCurveTypesTutorial, terrainCurveTypesBeginner, terrainCurveTypesGeneral, countGameForBegginerCurves,
           countGameForGeneralCurves, decalDistances, minEffectDistance, selfDestroyedWeaponOnTerrainTypes);
}

void TerrainManager::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &TerrainManager::GameManager_OnGameStateChanged);
    Listen(IBattle::OnRoundChanged, &TerrainManager::Level_OnRoundChanged);
    Listen(MenuEvents::OnPlayButtonClick, &TerrainManager::MainMenuScreen_OnPlayButtonClick);
}

// Empty entries are skipped and the first template of the type wins; null when there is none.
TerrainBase* TerrainManager::TemplateOf(BackgroundType type) const {
    const auto found = std::ranges::find_if(
        terrainTemplates, [type](const Ref<TerrainBase>& original) { return original && original->type == type; });
    return found == terrainTemplates.end() ? nullptr : found->Get();
}

SceneObject* TerrainManager::CreateTerrain(BackgroundType type) {
    const TerrainBase* const original = TemplateOf(type);
    // An unknown type returns before anything is changed, so the former ground and its bands stay
    // current.
    if (!original) {
        return nullptr;
    }
    currentTerrain = Clone(original);
    bezierOutlinesCraters.clear();
    return &currentTerrain->Owner();
}

std::vector<BackgroundType> TerrainManager::AvailableBackgrounds() {
    std::vector<BackgroundType> types;
    for (const Ref<TerrainBase>& original : terrainTemplates) {
        // With templates for Canyon, Chinatown and Port, and Canyon as the current type, the first
        // call gives all three and the next one only Chinatown and Port.
        if (original && (original->type != currentBackgroundType || !wereBackgroundsAsked)) {
            types.push_back(original->type);
        }
    }
    wereBackgroundsAsked = true;
    return types;
}

Curve TerrainManager::GetCurveByLevelNumber() const {
    const IBattle* const battle = IBattle::Current();
    const float battleCount = static_cast<float>(ProgressManager::Instance()->BattleCount());
    // Without a battle this is false, and the number of battles alone counts.
    const bool isTutorial = battle && battle->GetLevelType() == LevelType::LevelTutorial;
    const std::vector<TerrainCurveType>* types = &terrainCurveTypesTutorial;
    if (!isTutorial && battleCount < countGameForBegginerCurves) {
        types = &terrainCurveTypesBeginner;
    } else if (!isTutorial && battleCount < countGameForGeneralCurves && !terrainCurveTypesBeginner.empty()) {
        types = &terrainCurveTypesGeneral;
    }
    const TerrainCurveType type = RandomObject(*types);
    // The type is drawn first and its curve looked up afterwards. A type without an entry yields
    // an empty curve.
    for (const TerrainCurve& curve : terrainCurves) {
        if (curve.type == type) {
            return curve.curve;
        }
    }
    return {};
}

void TerrainManager::UpdateTerrain(const std::vector<Vector2>& points) {
    // Before there is a ground the points are dropped silently; the warning is for points that the
    // ground refuses.
    if (currentTerrain && !currentTerrain->SetStartTerrainPoints(points)) {
        Log::Warning("The other side's ground doesn't fit this one and is left out");
    }
}

bool TerrainManager::IsPositionAboveTerrain(const Vector3& position) const {
    const int index = currentTerrain->GetRoutIndex(position);
    // Surface heights count from the terrain, so its own y is added. With a surface of 120 and the
    // terrain at -300, a point at -179 is above, while one at -180 lies on the surface and is not.
    return position.y > currentTerrain->GetGround().SurfaceHeight(index) + currentTerrain->Position().y;
}

void TerrainManager::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    // Null in other states, and also when the current type has no template.
    const TerrainBase* const next = state == GameState::Versus ? TemplateOf(currentBackgroundType) : nullptr;
    if (next) {
        next->PrefetchPictures();  // while the curtain closes
    }
    // Only the way from the game back to the menu clears the bands; other changes of state leave
    // them.
    if (previous != GameState::Game || state != GameState::Menu) {
        return;
    }
    for (const Ref<BezierPlatform>& outline : bezierOutlinesCraters) {
        if (outline) {
            // Clearing the list alone would drop the references and leave the objects in the
            // scene.
            Destroy(&outline->Owner());
        }
    }
    bezierOutlinesCraters.clear();
}

void TerrainManager::Level_OnRoundChanged(int roundNumber) {
    if (!currentTerrain) {
        return;
    }
    // Marks that have faded leave the list meanwhile.
    const std::vector<Ref<SceneObject>> decals = currentTerrain->decalsOnTerrain;
    for (const Ref<SceneObject>& decal : decals) {
        if (DecalRoot* const root = decal ? decal->Get<DecalRoot>() : nullptr) {
            root->RoundChangeUpdateDacal(roundNumber);
        }
    }
    // Bands are checked once a round, not at each explosion, so one may outlast its ground until
    // the round changes.
    DeleteInvisibleCraters();
}

void TerrainManager::MainMenuScreen_OnPlayButtonClick(LevelType) {
    // With the flag off, the type that was set before stays.
    if (shouldRandomBackgroundType) {
        SetCurrentBackgroundType(RandomObject(AvailableBackgrounds()));
    }
}

// Hands out the terrain's own list, so changes through the reference last. Needs a current
// terrain.
std::vector<Ref<SceneObject>>& TerrainManager::EffectList(WeaponOnTerrainType type) {
    return currentTerrain->effectsOnTerrain[type];
}

void TerrainManager::AddEffectOnTerrain(WeaponOnTerrainType type, SceneObject* effect) {
    EffectList(type).push_back(effect);
}

void TerrainManager::RemoveEffect(SceneObject* effect, WeaponOnTerrainType type) {
    // Compares identity, not place or type. An effect that isn't listed changes nothing.
    std::erase_if(EffectList(type), [&](const Ref<SceneObject>& entry) { return entry.Get() == effect; });
}

bool TerrainManager::IsNearby(const Ref<SceneObject>& effect, const Vector3& position) const {
    // Depth is left out and the limit itself still counts as near: at the default of 150, an
    // offset of 90 across and 120 up is exactly 150 and therefore nearby.
    return effect && Length(XY(effect->GetTransform().Position() - position)) <= minEffectDistance;
}

bool TerrainManager::IsNeedInstantiateEffectOnTerrain(WeaponOnTerrainType type, const Vector3& position) {
    const std::vector<Ref<SceneObject>>& effects = EffectList(type);
    // An empty list gives true, and entries whose effect is gone don't stand in the way.
    return std::none_of(effects.begin(), effects.end(),
                        [&](const Ref<SceneObject>& effect) { return IsNearby(effect, position); });
}

// More than a question: nearby effects of other weapons are deactivated on the way. Call it only
// when the new effect is really about to be placed.
bool TerrainManager::IsNeedInstantiateIceOrFlameEffectOnTerrain(WeaponOnTerrainType type, WeaponType weaponType,
                                                                const Vector3& position) {
    const std::vector<WeaponOnTerrainType>& replacing = selfDestroyedWeaponOnTerrainTypes;
    const bool isReplacing = Contains(replacing, type);
    // A copy: an effect that makes room leaves its list at once.
    std::vector<Ref<SceneObject>> candidates;
    // A type among the replacing kinds is checked against the lists of all of them, any other type
    // only against its own.
    for (const WeaponOnTerrainType kind : isReplacing ? replacing : std::vector{type}) {
        const std::vector<Ref<SceneObject>>& effects = EffectList(kind);
        candidates.insert(candidates.end(), effects.begin(), effects.end());
    }
    for (const Ref<SceneObject>& candidate : candidates) {
        // The behaviour is looked up from the picture through its parents; a picture without one
        // is passed over.
        IEffectOnTerrain* const effect =
            IsNearby(candidate, position) ? candidate->GetInParents<IEffectOnTerrain>() : nullptr;
        if (!effect) {
            continue;
        }
        // The same weapon burns or freezes here already, so its effect stands for the new one too.
        if (effect->GetWeaponType() == weaponType) {
            return false;
        }
        effect->DeactivateAction();
    }
    return true;
}
