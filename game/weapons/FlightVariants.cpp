/*
 * Three kinds of flight that replace the step of MovementsPhysics but use its launch state. The
 * ellipse is worked out from a running angle and a fixed centre, so speed and flight time play no
 * part in it. The other two move by the closed form of Path(), one with an axis masked out, one
 * with a wave on top, and advance FlyTime last, since the form needs the time before the step.
 */
#include "FlightVariants.h"

#include "IBattle.h"
#include "WeaponGeneral.h"

COMPONENT(MovementsPhysicsAtomShot);
COMPONENT(MovementsPhysicsFreeze);
COMPONENT(MovementsPhysicsPereodic);

void MovementsPhysicsAtomShot::Describe(Fields& fields) {
    MovementsPhysics::Describe(fields);
    FIELDS(stepAngle, AngleIncreasingCoeff, xAxisLength, yAxisLength, currentAngle);
}

void MovementsPhysicsAtomShot::UpdatePosition(float) {
    // Counted in calls, not seconds: a stepAngle of 2 with a coefficient of 0.5 turns by 2, 2.5, 3
    // degrees.
    currentAngle += stepAngle;
    stepAngle += AngleIncreasingCoeff;
    const Vector2 onEllipse = DirectionOf(currentAngle) * Vector2(xAxisLength, yAxisLength);
    const Vector2 axis = DirectionOf(StartVelocityAngle() - 90);
    const Vector2 place =
        XY(Weapon()->ParentWeaponCachedPosition) + onEllipse.x * axis + onEllipse.y * Vector2(-axis.y, axis.x);
    // The heading has to be taken before the move, while Position() is still the old place.
    SetWeaponAngle(AngleOf(place - XY(Position())));
    SetPosition(WithZ(place, Position().z));
}

void MovementsPhysicsFreeze::Describe(Fields& fields) {
    MovementsPhysics::Describe(fields);
    FIELDS(freezeMoving);
}

void MovementsPhysicsFreeze::UpdatePosition(float deltaTime) {
    const FlightPath path = Path();
    const Vector2 free(freezeMoving.x == 0 ? 1 : 0, freezeMoving.y == 0 ? 1 : 0);
    VelocityVector += free * Vector2(Acceleartion * cosAngle, Acceleartion * sinAngle - path.gravity) * deltaTime;
    SetPosition(Position() + WithZ(free * path.MoveBetween(FlyTime, deltaTime)));
    SetWeaponAngle(AngleOf({path.wind + VelocityVector.x, scaleSignMultiple * VelocityVector.y}));
    FlyTime += deltaTime;
}

void MovementsPhysicsPereodic::Describe(Fields& fields) {
    MovementsPhysics::Describe(fields);
    FIELDS(amplitude, period, beginPhase, beginPhaseRandomRange, pereodicEnableDelay);
}

// Siblings start a quarter of a turn apart.
void MovementsPhysicsPereodic::MovementStart(Vector3 tankCenter, Vector3 position) {
    if (beginPhaseRandomRange != 0) {
        const float quarter = Weapon()->DivideNumber % 2 == 0 ? 0.0f : 90.0f;
        beginPhase += beginPhaseRandomRange * IBattle::Current()->MatchRandom().Value() + quarter;
    }
    MovementsPhysics::MovementStart(tankCenter, position);
}

Vector2 MovementsPhysicsPereodic::Wave(float time, Vector2 pathVelocity) const {
    const bool isSwaying = period > 0 && time >= pereodicEnableDelay;
    // With a period of 2, a delay of 0.5 and a phase of 0, second 1 is at 90 degrees, the crest.
    // The horizontal share of the heading scales it, so a vertical flight doesn't sway.
    return isSwaying ? amplitude * DirectionOf(beginPhase + 360 / period * (time - pereodicEnableDelay)) *
                           Normalized(pathVelocity).x
                     : Vector2(0.0f);
}

Vector3 MovementsPhysicsPereodic::PositionAfterStart(float time) const {
    const Vector2 pathVelocity = VelocityVector + Vector2(0, (Acceleartion * sinAngle - Path().gravity) * time);
    // Position() already contains the present sway, so that is taken off before the future one
    // counts.
    return MovementsPhysics::PositionAfterStart(time) + Vector3(0, Wave(FlyTime + time, pathVelocity).y - sway, 0);
}

void MovementsPhysicsPereodic::UpdatePosition(float deltaTime) {
    const FlightPath path = Path();
    VelocityVector.y += (Acceleartion * sinAngle - path.gravity) * deltaTime;

    const Vector2 wave = Wave(FlyTime, VelocityVector);
    const float slope = period > 0 ? wave.x * 360 / period * DEGREES_TO_RADIANS : 0.0f;
    // Only the difference to the last sway is moved, or the offsets would pile up step by step.
    const Vector2 change(0, wave.y - std::exchange(sway, wave.y));
    SetPosition(Position() + WithZ(path.MoveBetween(FlyTime, deltaTime) + change));
    SetWeaponAngle(AngleOf(VelocityVector + Vector2(0, slope)));
    FlyTime += deltaTime;
}
