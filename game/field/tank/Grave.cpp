/*
 * Drops a tombstone where a tank died and keeps it on the ground afterwards. StartGrave sets the
 * tweens' ends and starts, puts the object on the terrain and picks the stone for the tank's
 * level; the end of the stone's fall calls Land. Land digs the crater, sets hasLanded and clears
 * nearby graves from the battle's list before it adds this one. From then on, terrain events set
 * the grave on the ground again.
 */
#include "Grave.h"

#include "ArrayExtention.h"
#include "AudioManager.h"
#include "Collider.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "LevelObject.h"
#include "Physics.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "TweenPosition.h"
#include "TweenRotation.h"
#include "TweenScale.h"

COMPONENT(Grave);

void GraveInfo::Describe(Fields& fields) { FIELDS(spriteTranform, levels); }

void Grave::Describe(Fields& fields) {
    FIELDS(stoneTweenPosition, stoneTweenRotation, stoneTweenScale, stoneTweenEndY, grassTweenPosition, grassTweenEndY,
           grassTransform, effectTemplate, slideYOnStart, graveInfos, targetRotationAngles);
}

void Grave::OnEnable() {
    Listen(TerrainManager::OnTerrainChanged, &Grave::TerrainManager_OnTerrainChanged);
    Listen(TerrainManager::OnNeedlesLevelled, &Grave::TerrainManager_OnNeedlesLevelled);
}

void Grave::FollowGround() {
    // Until the stone lands, changes of the terrain leave the grave where StartGrave put it.
    if (hasLanded) {
        StandOnGround();
    }
}

void Grave::StandOnGround() {
    constexpr float REACH = 20'000;
    const Vector3 place = Position();
    // The ray only goes down, so it starts 10,000 above the old place and ends 10,000 below;
    // ground that now lies higher is found, too.
    SetPosition(place + Vector3(0, REACH / 2, 0));
    // Without a hit, the shift counts from the old place, not from the raised one.
    SetPosition(GetCollidePosition(CollideObjectType::Terrain, REACH).value_or(place + Vector3(0, slideYOnStart, 0)));
}

void Grave::StartGrave(bool isPlayerTank, Tank* tank) {
    constexpr float DEPTH = 10;
    AudioManager::Instance()->PlayAudioWithKey("FLY_TOMBSTONE", Position());
    AudioManager::Instance()->PlayAudioWithKey("TANK_DEATH_SEQUENCE", Position());

    const int tilt = RandomObject(targetRotationAngles);
    stoneTweenRotation->endRotation = {0, 0, static_cast<float>(-tilt)};
    stoneTweenPosition->endPosition = {0, stoneTweenEndY, DEPTH};
    grassTweenPosition->endPosition = {0, grassTweenEndY, DEPTH};
    stoneTweenRotation->SetBeginStateImmediately();
    stoneTweenScale->SetBeginStateImmediately();
    stoneTweenPosition->SetBeginStateImmediately();
    grassTweenPosition->SetBeginStateImmediately();
    // A tilt of -15 ends the stone at +15 degrees and mirrors the grass.
    if (tilt < 0 && grassTransform) {
        grassTransform->SetLocalScale(grassTransform->LocalScale() * Vector3(-1, 1, 1));
    }
    // Asked now and captured, so Land uses the answer from the start of the fall.
    const bool isInView = IBattle::Current()->IsDeathInView(tank);
    stoneTweenPosition->SetEndState(0, [this, isPlayerTank, isInView] { Land(isPlayerTank, isInView); });
    grassTweenPosition->SetEndState();

    StandOnGround();

    const auto fits = [level = tank->CurrentTankLevel()](const GraveInfo& info) {
        return Contains(info.levels, level);
    };
    const auto stone = std::find_if(graveInfos.begin(), graveInfos.end(), fits);
    if (stone != graveInfos.end()) {
        for (const GraveInfo& info : graveInfos) {
            // Compares the sprite, not the entry, so entries that share one agree. With no fitting
            // entry, the stones stay as they are.
            info.spriteTranform->Owner().SetActive(info.spriteTranform == stone->spriteTranform);
        }
    }
}

std::optional<Vector3> Grave::GetCollidePosition(CollideObjectType collideObjectType, float rayLength) const {
    const std::optional<RayHit> hit = LevelObject::FindOnRay(collideObjectType, XY(Position()), {0, -1}, rayLength);
    // Only x and y come from the hit; z stays the grave's own.
    return hit ? std::optional(WithZ(hit->point, Position().z)) : std::nullopt;
}

void Grave::Land(bool isPlayerTank, bool isInView) {
    const Vector3 stone = stoneTweenPosition->Position();
    Clone(effectTemplate.Get(), &GetTransform(), &stone);
    stoneTweenScale->SetEndState();
    stoneTweenRotation->SetEndState();
    DigIn();
    hasLanded = true;
    ReplaceNeighbours();
    AudioManager::Instance()->PlayAudioWithKey("IMPACT_TOMBSTONE", Position());
    // What follows is for the viewer only; the crater and the list are already done.
    if (!isInView) {
        return;
    }
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->SetPosition({.Duration = 0.5f, .Position = Position(), .InputCameraState = CameraState::ViewTankDeath},
                            true);
        camera->ApplyShakeWithDuration(0.5f, 5, true, CameraShakeType::StoneFall);
    }
    if (!isPlayerTank) {
        Scheduler::CallMethodWithDelay(
            this, [] { AudioManager::Instance()->PlayAudioWithKey("APPLAUSE"); }, 0.2f);
    }
}

// The floor of its crater is where it stands.
void Grave::DigIn() {
    constexpr float RADIUS = 1.5f;
    TerrainManager& terrain = *TerrainManager::Instance();
    if (terrain.IsMustCreateDecal(DecalType::Explosion_1, Position())) {
        terrain.AddDecalWithType(Position(), DecalType::Explosion_1, 1);
    }
    // With a terrainScale of 100 the centre lies 150 above the grave.
    const Vector3 center = Position() + Vector3(0, RADIUS * terrain.CurrentTerrain()->terrainScale, 0);
    terrain.DecreaseTerrain(center, RADIUS, DecalType::None, 1, BezierPlatformType::MediumExplodeCrater, 0, false);
}

void Grave::ReplaceNeighbours() {
    constexpr float NEAR = 600;
    std::vector<Ref<Grave>>& graves = IBattle::Current()->Graves();
    // Backwards, so that erasing doesn't shift entries still to come. Empty entries go, too.
    for (size_t i = graves.size(); i-- > 0;) {
        Grave* const other = graves[i];
        if (!other || std::abs(other->Position().x - Position().x) <= NEAR) {
            graves.erase(graves.begin() + static_cast<std::ptrdiff_t>(i));
            if (other) {
                Destroy(&other->Owner());
            }
        }
    }
    // Added after the loop, which would find it at distance 0 and destroy it.
    graves.push_back(this);
}
