// How TerrainManager reshapes the ground and dresses what is new.

#include "BezierPlatform.h"
#include "DecalRoot.h"
#include "PoolManager.h"
#include "SceneObject.h"
#include "TerrainManager.h"

// Only the height is clamped, since bottomLimitDestroy counts from the ground's own local y. With
// a limit of 100 and the ground at -300 the floor is -200: a hit at -450 is raised to -200, one at
// -50 stays.
Vector3 TerrainManager::ValidExplosionPosition(const Vector3& position) const {
    const float lowest = currentTerrain->bottomLimitDestroy + currentTerrain->GetTransform().LocalPosition().y;
    return {position.x, std::max(position.y, lowest), position.z};
}

// The order matters. Reshape fills currentTouchedIndecesPoints, from which the rim is then built,
// and listeners are told last so that they find the finished ground. The clamped center serves the
// decal, the hole and the event alike.
void TerrainManager::DecreaseTerrain(const Vector3& position, float radius, DecalType decalType, float decalScale,
                                     BezierPlatformType craterType, float depth, bool isRectangleCrater) {
    const Vector3 center = ValidExplosionPosition(position);
    // The question has a side effect: a refusal also restarts the rounds of the mark that is
    // already there.
    if (IsMustCreateDecal(decalType, center)) {
        AddDecalWithType(center, decalType, decalScale);
    }
    Reshape(center, radius, false, depth, isRectangleCrater);
    RecalculateBezierOutlineCrater(craterType);
    OnTerrainChanged(center, currentTerrain->terrainScale * radius);
}

// Raising ground takes the position as it is, without the floor, and leaves neither a mark nor a
// rim. It still replaces the list of touched points.
void TerrainManager::IncreaseTerrain(const Vector3& position, float radius) {
    Reshape(position, radius, true, 0, false);
    OnTerrainChanged(position, currentTerrain->terrainScale * radius);
}

void TerrainManager::Reshape(const Vector3& position, float radius, bool isIncreaseTerrain, float depth,
                             bool isRectangleCrater) {
    currentTouchedIndecesPoints =
        currentTerrain->RecalculateCollider(position, radius, isIncreaseTerrain, depth, isRectangleCrater);
    const float reach = currentTerrain->terrainScale * radius;
    // The braces copy both lists. A new crater's own rim isn't among them yet, because it is built
    // only after this returns.
    for (const std::vector<Ref<BezierPlatform>>& outlines : {currentTerrain->Outlines(), bezierOutlinesCraters}) {
        for (const Ref<BezierPlatform>& outline : outlines) {
            const Bounds bounds = outline ? outline->GetBounds() : Bounds();
            // Only the horizontal overlap counts, not the height. A band centred at x 100 with an
            // extent of 60 and a reach of 50 is refitted for a change at x 210, but not at 211.
            if (outline && std::abs(bounds.center.x - position.x) <= bounds.extents.x + reach) {
                outline->KeepToSurface(currentTerrain->GetGround());
            }
        }
    }
}

namespace {

bool IsExplosion(DecalType type) {
    return type == DecalType::Explosion_1 || type == DecalType::Explosion_2 || type == DecalType::Explosion_3;
}

// Marks of these kinds may lie on one another.
bool IsAlwaysShown(DecalType type) {
    return type == DecalType::None || type == DecalType::RailGun || type == DecalType::Auger ||
           type == DecalType::Hyperblast;
}

// The three explosion marks count as one kind, so Explosion_1 can be refused because of an
// Explosion_3, while Fire_1 only meets Fire_1.
bool IsAlike(DecalType type, DecalType other) { return type == other || (IsExplosion(type) && IsExplosion(other)); }

}  // namespace

bool TerrainManager::IsMustCreateDecal(DecalType type, const Vector3& position) const {
    if (IsAlwaysShown(type)) {
        return true;
    }
    for (const Ref<SceneObject>& decal : currentTerrain->decalsOnTerrain) {
        DecalRoot* const root = decal ? decal->Get<DecalRoot>() : nullptr;
        if (!root || !IsAlike(type, root->type)) {
            continue;
        }
        // The distance belongs to the new mark's type, even when the mark found is another kind of
        // explosion. Without an entry the found mark can't refuse the new one, and the search goes
        // on.
        const auto distance = decalDistances.find(type);
        if (distance == decalDistances.end()) {
            Log::Warning("NOT FOUND MIN DECAL DISTANCE FOR DECAL TYPE{}", EnumToText(type));
        } else if (Length(root->Position() - position) < distance->second) {
            root->ResetStartRound();
            return false;
        }
    }
    return true;
}

// Takes the first template of the type and pops a copy from that template's pool. Returns null
// when no template fits; DecreaseTerrain then digs without a mark.
SceneObject* TerrainManager::AddDecalWithType(const Vector3& position, DecalType type, float decalScale) {
    constexpr float TOWARDS_CAMERA = -150;
    for (const Ref<DecalRoot>& original : currentTerrain->decals) {
        if (!original || original->type != type) {
            continue;
        }
        SceneObject* const decal = PoolManager::Instance()->PoolForObject(&original->Owner())->Pop();
        Transform& transform = decal->GetTransform();
        transform.SetPosition(position);
        transform.SetParent(currentTerrain->decalsRoot);
        // Read after the parent is set, so the shift is made in the space of decalsRoot.
        transform.SetLocalPosition(transform.LocalPosition() + Vector3(0, 0, TOWARDS_CAMERA));
        transform.SetAngle(0);
        transform.SetLocalScale(transform.LocalScale() * decalScale);
        // From this list IsMustCreateDecal finds the mark later, and the round change ages it.
        currentTerrain->decalsOnTerrain.push_back(decal);
        return decal;
    }
    return nullptr;
}

void TerrainManager::RecalculateBezierOutlineCrater(BezierPlatformType craterType) {
    // A copy, so that the points added below don't show up in CurrentTouchedIndecesPoints.
    std::vector<int> indeces = currentTouchedIndecesPoints;
    if (indeces.empty()) {
        return;
    }
    // The band begins a little before what has moved.
    const int first = indeces.front();
    // Touched points 5, 6, 7 become 3, 4, 5, 6, 7. When the first is 0 or 1 nothing is added, as
    // an index would fall below zero.
    if (first >= 2) {
        indeces.insert(indeces.begin(), {first - 2, first - 1});
    }
    CreateCraterOutline(indeces, craterType);
}

// Needs at least one index, since the ends of the rim are read without a test. Without a template
// for the type no band is made.
void TerrainManager::CreateCraterOutline(const std::vector<int>& craterPointsIndeces, BezierPlatformType craterType) {
    constexpr Vector3 OUTLINE_POSITION(0, 10, -10);
    constexpr int POINT_DISTANCE = 50;
    for (const Ref<BezierPlatform>& original : currentTerrain->craterOutlineTemplates) {
        if (!original || original->platformType != craterType) {
            continue;
        }
        std::vector<Vector2> rim;
        for (const int index : craterPointsIndeces) {
            rim.push_back(currentTerrain->StartTerrainPoints()[index + 1]);
        }
        // The straight distance between the ends, however deep the crater is: from (100, 40) to
        // (400, 40) it is 300. It is taken before the rim gets its extra points.
        const float length = Length(rim.back() - rim.front());
        rim = Densify(rim, POINT_DISTANCE);

        BezierPlatform* const outline = Clone(original, currentTerrain->craterBezierRoot);
        outline->GetTransform().SetLocalPosition(OUTLINE_POSITION);
        outline->GetSpline().SetPointsInRange(rim, 0, static_cast<int>(rim.size()));
        outline->ConstructPlatform(length);
        // Later changes of the ground refit the band through this list, and DeleteInvisibleCraters
        // removes it from here.
        bezierOutlinesCraters.push_back(outline);
        return;
    }
}

void TerrainManager::DeleteInvisibleCraters() {
    std::erase_if(bezierOutlinesCraters, [this](const Ref<BezierPlatform>& outline) {
        if (!outline) {
            return true;
        }
        const Bounds bounds = outline->GetBounds();
        const Vector3 left = bounds.Min();
        const Vector3 middle(bounds.center.x, left.y, left.z);
        const Vector3 right(bounds.Max().x, left.y, left.z);
        // Three points along the bottom edge of the bounds are tested. A single one that isn't
        // above the surface keeps the band.
        if (!IsPositionAboveTerrain(left) || !IsPositionAboveTerrain(middle) || !IsPositionAboveTerrain(right)) {
            return false;
        }
        // The object goes first, then its entry. erase_if asks once for each entry, so no band is
        // destroyed twice.
        Destroy(&outline->Owner());
        return true;
    });
}
