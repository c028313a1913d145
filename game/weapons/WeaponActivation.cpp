/*
 * Decides when a weapon goes off. Activate takes triggers reported from outside, such as a tap or
 * a collision, while UpdateActivation checks the timer, place, rotation, speed or nearness at each
 * call. Both end in Fire, which sets the weapon off and may then remove this activation. One that
 * isn't removed fires again at each update for as long as its condition holds.
 */
#include "WeaponActivation.h"

#include "IBattle.h"
#include "WeaponGeneral.h"
#include "WeaponSeconds.h"

COMPONENT(WeaponActivation);

void WeaponActivation::Describe(Fields& fields) {
    FIELDS(activationType, actionType, isAutoRemoved, isDisableCameraFollowAfterActivation, collideType, velocityRatio,
           startActivationTime, isRandomTimeInRange, timeRange, activatePosition, activateOnX, activateOnY, activateOnZ,
           isActivateOnXIncrease, isActivateOnXDecrease, activateRotation, activateOnRotationX, activateOnRotationY,
           activateOnRotationZ, isActivateOnDistance, activationDistance, isActivateOnHeight, activationHieght,
           checkingHieghtActivationDelay);
}

void WeaponActivation::OnEnable() {
    if (activationType == WeaponActivationType::Distance && isActivateOnHeight) {
        // Until the delay is over IsNear leaves the height out, so a launch close to the ground
        // doesn't set the weapon off.
        StartRoutine(StartCheckingHeightActivationRoutine(checkingHieghtActivationDelay));
    }
}

Routine WeaponActivation::StartCheckingHeightActivationRoutine(float delay) {
    co_await WeaponSeconds(delay);
    isNeedCheckHeight = true;
}

void WeaponActivation::Activate(WeaponGeneral& weapon, WeaponActivationType type, const CollisionInfo* collision) {
    if (type != activationType || actionType != weapon.actionType) {
        return;
    }
    // The filter by collideType concerns collisions alone; a collision reported without details
    // passes it.
    const bool isWanted = type != WeaponActivationType::Collision || !collision ||
                          collideType == CollideObjectType::All || collideType == collision->Type;
    if (isWanted) {
        Fire(weapon);
    }
}

void WeaponActivation::Fire(WeaponGeneral& weapon) {
    weapon.ActivationActivity();
    weapon.mustNotCameraFollow = weapon.mustNotCameraFollow || isDisableCameraFollowAfterActivation;
    if (isAutoRemoved) {
        // Has to stay last: neither caller uses a member after Fire returns.
        weapon.RemoveActivation(this);
    }
}

float WeaponActivation::CalculateWeaponActivationTime() const {
    // A start of 2 with a range of 1 and a draw of 0.5 gives 2.5 seconds.
    return startActivationTime + (isRandomTimeInRange ? IBattle::Current()->MatchRandom().Value() * timeRange : 0.0f);
}

void WeaponActivation::UpdateActivation(float deltaTime, WeaponGeneral& weapon) {
    constexpr float SPEED_TOLERANCE = UNITS_PER_METRE / 2;
    bool isDue = false;
    switch (activationType) {
        case WeaponActivationType::Tap:
        case WeaponActivationType::Collision:
            break;
        case WeaponActivationType::Timer:
            time += deltaTime;
            // Drawn at the first update and kept, so that the limit doesn't jump about; 0 or less
            // counts as not drawn yet.
            activationTime = activationTime <= 0 ? CalculateWeaponActivationTime() : activationTime;
            isDue = time >= activationTime;
            break;
        case WeaponActivationType::Position:
            isDue = IsAtPosition();
            break;
        case WeaponActivationType::Rotation:
            isDue = IsAtRotation();
            break;
        case WeaponActivationType::Velocity:
            // Compared with the vertical speed in units a second, not with a share of the full
            // speed: 0 is met around the top of an arc.
            isDue = weapon.MovementsPhysics() &&
                    std::abs(weapon.MovementsPhysics()->VelocityVector.y - velocityRatio) <= SPEED_TOLERANCE;
            break;
        case WeaponActivationType::Distance:
            isDue = IsNear(weapon);
            break;
    }
    if (isDue) {
        Fire(weapon);
    }
}

bool WeaponActivation::IsAtPosition() const {
    constexpr float TOLERANCE = 100;
    constexpr float WIDTH = 400;  // beyond a line that is to be crossed
    const Vector3 away = Position() - activatePosition;
    // A condition that isn't switched on counts as met. With x at 1000, an increase is due from
    // 1000 to 1400; a step longer than that can jump over it.
    return (!activateOnX || std::abs(away.x) <= TOLERANCE) && (!activateOnY || std::abs(away.y) <= TOLERANCE) &&
           (!activateOnZ || std::abs(away.z) <= TOLERANCE) &&
           (!isActivateOnXIncrease || (away.x >= 0 && away.x <= WIDTH)) &&
           (!isActivateOnXDecrease || (away.x <= 0 && away.x >= -WIDTH));
}

bool WeaponActivation::IsAtRotation() const {
    const Vector3 angles = GetTransform().Angles();
    // The mirrored heading counts as well.
    const auto matches = [](bool isWanted, float wanted, float angle) {
        constexpr float TOLERANCE = 5;
        // With 30 wanted, 153 matches too: 180 - 153 = 27, which is 3 away.
        return !isWanted || std::abs(wanted - angle) <= TOLERANCE || std::abs(wanted - (180 - angle)) <= TOLERANCE;
    };
    return matches(activateOnRotationX, activateRotation.x, angles.x) &&
           matches(activateOnRotationY, activateRotation.y, angles.y) &&
           matches(activateOnRotationZ, activateRotation.z, angles.z);
}

bool WeaponActivation::IsNear(WeaponGeneral& weapon) const {
    const MovementsPhysics* const flight = weapon.MovementsPhysics();
    if (!flight) {
        return false;
    }
    const auto isSomethingWithin = [&](float distance, float angle) {
        constexpr float RESERVE = 200;
        // A distance of 300 asks for 500, but a find counts only when it lies closer than 300 to
        // the weapon itself.
        const auto found = weapon.GetCollidePosition(flight->collideObjectType, distance + RESERVE, angle);
        return found && Length(XY(*found) - XY(weapon.Position())) < distance;
    };
    return (isActivateOnDistance && isSomethingWithin(activationDistance, flight->WeaponAngle())) ||
           (isActivateOnHeight && isNeedCheckHeight && isSomethingWithin(activationHieght, -90));
}
