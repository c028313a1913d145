/*
 * Moves strike planes by the marker position stored in ParentWeaponCachedPosition. A diving plane
 * starts to one side, turns to that point and blows up on contact. A bomber crosses above it and
 * activates once when near, and its bombs end the marker through their chain of parents.
 */
#include "Planes.h"

#include "AudioManager.h"
#include "Emission.h"
#include "Tank.h"
#include "TerrainManager.h"

COMPONENT(KamikazeEmpty);
COMPONENT(Kamikaze_MachineGun);
COMPONENT(PlaneBombing);
COMPONENT(PlaneBombingEmpty);

static constexpr const char* FALLING_PLANE = "WeaponAdditionalSound_FALLING_PLANE";

void KamikazeEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(startVelocityRatio, startOffsetX, distanceToLeftBorderForChangingDirection);
}

void KamikazeEmpty::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    // Number 1 loses its block, so the camera may follow it; the others keep what they had.
    mustNotCameraFollow = mustNotCameraFollow && DivideNumber != 1;
    SetAngleToMark();
    AudioManager::Instance()->PlayAudioWithKey(FALLING_PLANE, Position());
}

void KamikazeEmpty::SetAngleToMark() {
    const Vector3 mark = ParentWeaponCachedPosition;
    const float toBorder = std::abs(TerrainManager::Instance()->CurrentTerrain()->leftBorder - mark.x);
    const bool isFromTheRight = toBorder < distanceToLeftBorderForChangingDirection;
    // Moved before the angle is taken, since the angle depends on where the plane starts. With the
    // left border at 0, a mark at 2000 is nearer than 3000, so the plane comes from 1000 farther
    // right.
    SetPosition(Position() + Vector3(isFromTheRight ? startOffsetX : -startOffsetX, 0, 0));
    TurnTo(AngleTo(mark), 0, startVelocityRatio);
}

void KamikazeEmpty::BurstFireActivity() {
    if (DivideNumber == 1) {
        WeaponGeneral::BurstFireActivity();
        IsDisablePhysic = false;
    }
}

void KamikazeEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    BlowUp();
    AudioManager::Instance()->StopAudioWithKey(FALLING_PLANE);
}

void Kamikaze_MachineGun::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(kamikazeSpreadAngle);
}

void Kamikaze_MachineGun::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (ParentWeapon) {
        const int half = kamikazeSpreadAngle / 2;
        // Integer halves: a spread of 15 gives a range of -7 to 7, and 0 or 1 draws nothing from
        // the match's random numbers.
        const int aside = half > 0 ? Level().MatchRandom().Range(-half, half) : 0;
        TurnTo(ParentWeapon->WeaponAngle() + static_cast<float>(aside), 0, 0);
    }
}

void PlaneBombing::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(xOffset, yPosition, angle, velocityRatio);
}

void PlaneBombing::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    const Vector3 mark = ParentWeaponCachedPosition;
    isPlaneRotated = TankOwner && TankOwner->Position().x > mark.x;
    // Mirrors the flight: an angle of 10 becomes 170. The fields themselves change, so
    // ChildEmitAction spins the bombs by the mirrored angle too.
    if (isPlaneRotated) {
        xOffset = -xOffset;
        angle = 180 - angle;
    }
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const float x = std::clamp(mark.x + xOffset, terrain.leftWeaponBorder, terrain.rightWeaponBorder);
    SetPosition({x, yPosition, mark.z});
    TurnTo(angle, Velocity(), velocityRatio);
}

void PlaneBombing::UpdateWeapon(float deltaTime) {
    constexpr float BEFORE_THE_MARK = 60;
    WeaponGeneral::UpdateWeapon(deltaTime);
    const float way = Position().x - ParentWeaponCachedPosition.x;
    // For a mark at 1000, a plane flying right activates from 940 on, one flying left below 1060.
    const bool isThere = isPlaneRotated ? way < BEFORE_THE_MARK : way >= -BEFORE_THE_MARK;
    if (isThere && !std::exchange(hasBeenActivated, true)) {
        ActivationActivity();
    }
}

void PlaneBombing::BurstFireActivity() {
    WeaponGeneral::BurstFireActivity();
    IsDisablePhysic = false;
}

void PlaneBombing::ChildEmitAction(WeaponGeneral& child) {
    child.Spin(angle);
    if (Emission() && child.DivideNumber == static_cast<int>(Emission()->EmittedObjects.size())) {
        mustNotCameraFollow = true;
    }
}

void PlaneBombingEmpty::BeforeDestroyActions() {
    WeaponGeneralCollision::BeforeDestroyActions();
    // Goes from the bomb over its plane to the marker.
    if (ParentWeapon && ParentWeapon->ParentWeapon) {
        ParentWeapon->ParentWeapon->SetIsNeedDestroy(true);
    }
}
