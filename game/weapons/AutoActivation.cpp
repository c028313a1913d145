/*
 * Decides during a flight when a weapon should go off by itself. AutoActivationEnabled makes the
 * draw, CalculateActivationTime fixes the radius, time or place for one shot, and IsNeedActivate
 * is then asked along the way. They share isActivationEnabled, without which none of the rules
 * fires.
 */
#include "AutoActivation.h"

#include "FlightGeometry.h"
#include "WeaponGeneral.h"

COMPONENT(AutoActivation);
COMPONENT(RadialAutoActivation);
COMPONENT(PeakAutoActivation);
COMPONENT(HorizontalAutoActivation);

void AutoActivation::Describe(Fields& fields) { FIELDS(activatePossibility); }

bool AutoActivation::AutoActivationEnabled() {
    isActivationEnabled = activatePossibility >= static_cast<float>(IBattle::Current()->MatchRandom().Range(0, 100));
    return isActivationEnabled;
}

float AutoActivation::GetTimeForTrajectoryPeak(const WeaponGeneral& weapon) {
    // The upward part of the velocity divided by gravity: at 30 degrees half the velocity counts.
    // A downward shot gives a negative time.
    return std::sin(weapon.VelocityAngle() * DEGREES_TO_RADIANS) * weapon.Velocity() / GRAVITY;
}

void RadialAutoActivation::Describe(Fields& fields) {
    AutoActivation::Describe(fields);
    FIELDS(minRadius, maxRadius);
}

void RadialAutoActivation::CalculateActivationTime(const WeaponGeneral&, Vector3, Vector3) {
    activationRadius = IBattle::Current()->MatchRandom().Range(minRadius, maxRadius);
}

bool RadialAutoActivation::IsNeedActivate(Vector3 position, Vector3 enemyPosition, float) {
    // The distance counts depth too, and the radius stays the same for the whole shot.
    return isActivationEnabled && Length(enemyPosition - position) < activationRadius;
}

void PeakAutoActivation::Describe(Fields& fields) {
    AutoActivation::Describe(fields);
    FIELDS(minTimeAfterPeak, maxTimeAfterPeak);
}

void PeakAutoActivation::CalculateActivationTime(const WeaponGeneral& weapon, Vector3, Vector3) {
    const float timeToPeak = GetTimeForTrajectoryPeak(weapon);
    // A level or downward shot has no peak ahead.
    isActivationEnabled = timeToPeak > 0;
    activationTime = timeToPeak + IBattle::Current()->MatchRandom().Range(minTimeAfterPeak, maxTimeAfterPeak);
}

bool PeakAutoActivation::IsNeedActivate(Vector3, Vector3, float deltaTime) {
    // Counts down with each call, so it must be asked once a frame, with the time of that frame.
    activationTime -= deltaTime;
    return isActivationEnabled && activationTime < 0;
}

void HorizontalAutoActivation::Describe(Fields& fields) {
    AutoActivation::Describe(fields);
    FIELDS(activationWidth);
}

void HorizontalAutoActivation::CalculateActivationTime(const WeaponGeneral&, Vector3 launchPosition,
                                                       Vector3 enemyPosition) {
    startPosition = launchPosition;
    activationPositionX =
        enemyPosition.x + IBattle::Current()->MatchRandom().Range(-activationWidth / 2, activationWidth / 2);
}

bool HorizontalAutoActivation::IsNeedActivate(Vector3 position, Vector3, float) {
    // A shot from 0 at an enemy at 1000 gets a line between 800 and 1200. It works from either
    // side and stays true beyond the line.
    const bool hasCrossed = (startPosition.x > activationPositionX && position.x <= activationPositionX) ||
                            (startPosition.x < activationPositionX && position.x >= activationPositionX);
    return isActivationEnabled && hasCrossed;
}
