/*
 * Sends drills up through the ground in a row, and lets each act where it breaks the surface. The
 * marker's routine waits, then releases the drills one by one from the terrain's own height. A
 * drill remembers its ground column at the start, compares its height with that column on each
 * update, and calls OnActivate when it is out. The base drill explodes there, while
 * VulcanoFirstDivide overrides this step to stay and fire.
 */
#include "AugerStrike.h"

#include "FallingEffect.h"
#include "TerrainManager.h"
#include "WeaponCamera.h"
#include "WeaponSeconds.h"

COMPONENT(AugerStrike);
COMPONENT(AugerStrikeEmpty);
COMPONENT(VulcanoFirstDivide);

void AugerStrike::Describe(Fields& fields) {
    GeyserStrike::Describe(fields);
    FIELDS(spawnChildWeaponDelay);
}

void AugerStrike::CollisionActivity(const CollisionInfo& collision) {
    GeyserStrike::CollisionActivity(collision);
    // Turned a quarter further when the base handling has left physics disabled on terrain; a hit
    // on a tank does not turn it.
    if (IsDisablePhysic && collision.Type == CollideObjectType::Terrain) {
        constexpr float UPRIGHT = 90;
        GetTransform().SetAngle(GetTransform().Angle() + UPRIGHT);
    }
}

void AugerStrike::AirStrikeActivity() {
    PlayMarkWeaponSound();
    StartRoutine(SpawnChildWeapon());
    Stay();
}

Routine AugerStrike::SpawnChildWeapon() {
    co_await WeaponSeconds(markActionDelay);
    // Places in the row are numbered from 1 up to and including fallItemCount.
    for (int number = 1; number <= fallItemCount; ++number) {
        // A number without a place releases nothing but still takes its delay, so the rhythm of
        // the others is kept.
        if (const std::optional<Vector3> place = PlaceInRow(number)) {
            const float depth = TerrainManager::Instance()->CurrentTerrain()->Position().y;
            // The place supplies x and z; the height is replaced so that the drill begins below.
            WeaponGeneral* const drill = LetOut(number, Vector3(place->x, depth, place->z));
            if (::MovementsPhysics* const flight = drill ? drill->MovementsPhysics() : nullptr) {
                flight->weaponFlyType = WeaponFlyType::Direct;
                // The angle is negated to match the flight, which Awake inverts: a launch angle of
                // -90 is shown as 90.
                flight->SetWeaponAngle(-velocityAngleForEmitedObject);  // it is seen before it moves
            }
        }
        co_await WeaponSeconds(spawnChildWeaponDelay);
    }
}

// Launched downwards like all that a marker calls, it moves up.
void AugerStrikeEmpty::Awake() {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->scaleSignMultiple = -1;
    }
}

void AugerStrikeEmpty::StartMovingAction() {
    constexpr Vector3 TOWARDS_CAMERA(0, 0, -70);
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    // Found once, at the start. IsInTerrain relies on it for the rest of the flight, which assumes
    // that the drill stays in its column.
    routIndex = terrain.GetRoutIndex(Position());
    PlayEffectAt(WeaponEffectType::OnActivate, Position() + TOWARDS_CAMERA);
    if (EmissionTile* const bore = emissionTile.Of(*this)) {
        bore->Emit(*terrain.decalsRoot, Position(), 0, {0, 0, -VelocityAngle()});
    }
    WeaponGeneral::StartMovingAction();
}

void AugerStrikeEmpty::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    // A drill that survives its activation is still out of the ground on the next update and gets
    // here again, so an override of OnActivate has to bear repeated calls.
    if (!IsNeedDestroy() && !IsInTerrain(Position())) {
        OnActivate();
    }
    if (EmissionTile* const bore = emissionTile.Of(*this)) {
        bore->CustomUpdate(*this);
    }
}

bool AugerStrikeEmpty::IsInTerrain(Vector3 position) const {
    // Reaching exactly the height of the surface point already counts as outside.
    return position.y < TerrainManager::Instance()->CurrentTerrain()->SurfacePoint(routIndex + 1).y;
}

void AugerStrikeEmpty::StartCollision(const CollisionInfo&) {
    if (MovementsPhysics()->IsInCollisionWithTerrain()) {
        OnActivate();
    }
}

void VulcanoFirstDivide::OnActivate() {
    // Both the update and a collision can lead here, and this weapon lives on afterwards; without
    // the flag it would erupt repeatedly.
    if (isActivated) {
        return;
    }
    isActivated = true;
    IsDisablePhysic = true;
    // What settles does so on the ground's own points.
    GetTransform().SetParent(&TerrainManager::Instance()->CurrentTerrain()->GetTransform());
    Owner().Add<FallingEffect>()->isNeedRotateToGroundNormale = false;
    PlayEffectHere(WeaponEffectType::AdditionalEffect);
    ShakeCamera(CameraShakeType::MediumShake);
    PlayAudio(WeaponSoundType::OnActivate, GetTransform());
    BurstFireActivity();
}
