/*
 * Steers a weapon through its movement part and asks the world what lies around it. Without that
 * part the getters fall back to 0 or the present position, and the setters do nothing. The turning
 * helpers work out a new angle and speed and send them through TurnTo, while the ray queries find
 * hit points and normals.
 */
#include "ArrayExtention.h"
#include "LevelObject.h"
#include "Physics.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "TweenRotation.h"
#include "WeaponGeneral.h"

void WeaponGeneral::SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity,
                                          float velocityRatio) {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->SetStartMoveParametrs(velocityAngle, windVelocity, velocity, velocityRatio);
    }
}

void WeaponGeneral::ChangeMoveParametrs(float velocityAngle, float velocity, float velocityRatio, float acceleration) {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->ChangeMoveParametrs(velocityAngle, velocity, velocityRatio, acceleration);
    }
}

float WeaponGeneral::Velocity() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? Length(flight->VelocityVector) : 0.0f;
}

float WeaponGeneral::VelocityAngle() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->VelocityAngle() : 0.0f;
}

float WeaponGeneral::WeaponAngle() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->WeaponAngle() : 0.0f;
}

Vector3 WeaponGeneral::PositionAfterStart(float time) const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->PositionAfterStart(time) : Position();
}

// Strictly between 0 and 180 the weapon points upwards; level flight at 0 does not count, nor does
// a weapon without a movement part, whose angle reads 0.
bool WeaponGeneral::IsSpeedDecrease() const { return WeaponAngle() > 0 && WeaponAngle() < 180; }

void WeaponGeneral::TurnTo(float angle, float velocity, float velocityRatio) {
    ChangeMoveParametrs(angle == 0 ? 360.0f : angle, velocity, velocityRatio, 0);
}

void WeaponGeneral::Bend(float degrees, float deltaTime, float damping) {
    constexpr float SIXTIETHS = 60;
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        // The turn is given per sixtieth of a second: 2 degrees at a deltaTime of 0.05 make 2 *
        // 0.05 * 60 = 6. The damping applies in full on each call, whatever the deltaTime.
        flight->Bend(VelocityAngle() + degrees * deltaTime * SIXTIETHS, Velocity() * damping);
    }
}

float WeaponGeneral::AngleTo(Vector3 point) const { return AngleOf(XY(point - Position())); }

void WeaponGeneral::TurnTowards(Vector3 point, float velocity, float velocityRatio) {
    ::MovementsPhysics* const flight = MovementsPhysics();
    // Without this check a point at the weapon's own place would ask for the angle of a zero
    // vector.
    if (flight && XY(point) != XY(Position())) {
        flight->weaponFlyType = WeaponFlyType::Direct;
        TurnTo(AngleTo(point), velocity, velocityRatio);
    }
}

float WeaponGeneral::ReflectOffGround(float damping, float lookFromAbove) {
    const float normal = GetCollideNormalAngle(CollideObjectType::All, lookFromAbove);
    // Coming in at 315 onto flat ground with a normal of 90 gives 180 - 315 - 180 = -315, which is
    // 45: down to the right becomes up to the right.
    const float angle = 2 * normal - VelocityAngle() - 180;
    TurnTo(angle, Velocity() * damping, 0);
    return angle;
}

void WeaponGeneral::StandUpright(Transform& picture) const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    // The angles are replaced, not added to, so any tilt is lost and only the side that it faces
    // remains.
    picture.SetAngles({0, flight && flight->IsTurnedToTheLeft() ? 180.0f : 0.0f, 0});
}

void WeaponGeneral::Spin(float moveAngle) {
    if (TweenRotation* const spin = Owner().GetInChildren<TweenRotation>(true)) {
        const float turn = std::abs(spin->endRotation.z);
        const bool isSeenFromBehind = GetTransform().Forward().z < 0;  // it was turned over
        // From behind, a turn about z looks reversed, so the sign flips once more: moving left
        // gives +turn seen from the front and -turn seen from behind.
        spin->endRotation.z = (DirectionOf(moveAngle).x < 0) != isSeenFromBehind ? turn : -turn;
        spin->SetEnabled(true);
    }
}

std::optional<Vector3> WeaponGeneral::GetCollidePosition(CollideObjectType type, float rayLength, float angle) {
    // The mask is taken from the flight on first need and then kept; as long as it is empty, each
    // call asks again.
    if (layrMaskForCheckingCollision == LayerMask() && MovementsPhysics()) {
        layrMaskForCheckingCollision = MovementsPhysics()->LayerMaskForCheckingCollision();
    }
    for (const RayHit& hit :
         Physics::RaycastAll(XY(Position()), DirectionOf(angle), rayLength, layrMaskForCheckingCollision)) {
        const LevelObject* const object = hit.collider->Get<LevelObject>();
        if (!object) {
            continue;
        }
        // Tanks are noted even when the caller looks for another type, but only those met before
        // the first match, which ends the search.
        if (object->collideObjectType == CollideObjectType::Tank) {
            Tank* const tank = hit.collider->GetInParents<Tank>();
            if (tank && !Contains(TanksForCheckingCollide, tank)) {
                TanksForCheckingCollide.push_back(tank);
            }
        }
        if (type == CollideObjectType::All || type == object->collideObjectType) {
            return WithZ(hit.point, Position().z);
        }
    }
    return std::nullopt;
}

float WeaponGeneral::GetCollideNormalAngle(CollideObjectType type, float lookFromAbove) const {
    constexpr float ABOVE = 100;
    // Starts at least 100 above the weapon when lookFromAbove is not negative, so a weapon that
    // has sunk a little into the ground still meets the surface from above.
    const Vector2 start = XY(Position()) + Vector2(0, lookFromAbove + ABOVE);
    const std::optional<RayHit> hit = LevelObject::FindOnRay(type, start, {0, -1}, FAR);
    // 0 stands for no hit, but also for a normal that points right.
    return hit ? AngleOf(hit->normal) : 0.0f;
}

int WeaponGeneral::SurfacePointBeside(int points) const {
    constexpr int FROM_END = 5;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    // Keeps 5 points away from both ends: of 200 points, index 193 plus 10 gives 195, not 203. The
    // terrain needs at least 10 points, since std::clamp requires its bounds in order.
    return std::clamp(terrain.GetRoutIndex(Position()) + points, FROM_END,
                      terrain.GetGround().SurfaceCount() - FROM_END);
}
