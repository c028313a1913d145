/*
 * Splits a weapon into children, one for each entry of EmittedObjects. Divide starts a routine
 * that holds the parent's physics, waits, and calls Emit for one child after another before the
 * parent may go. Emit creates a child and gives it angle and speed from EmissionSpread, then Place
 * moves it onto a circle or a line where the type asks for it.
 */
#include "Emission.h"

#include "IBattle.h"
#include "Random.h"
#include "WeaponGeneral.h"
#include "WeaponSeconds.h"

COMPONENT(Emission);

void EmissionSpread::Describe(Fields& fields) {
    FIELDS(isEmissionOnRandomAngle, isEmissionOnRealRadius, isAlternateAngle, isNeedSymmetricVelocityChanging,
           velocityMultiple, velocityAddition, spreadAngle, stepAngle, circleLineLength, circleMinRadius,
           circleMaxRadius, divideOnHorizontal, divideOnVertical);
}

float EmissionSpread::Angle(int child, int count, float centre, RandomGenerator& random) const {
    // A stepAngle goes before spreadAngle: five children with a step of 10 fill 40 degrees, from
    // 20 below the centre to 20 above.
    const float width = stepAngle != 0 ? stepAngle * static_cast<float>(count - 1) : spreadAngle;
    const float step = count > 1 ? width / static_cast<float>(count - 1) : 0.0f;
    const float left = centre - width / 2;
    if (isEmissionOnRandomAngle) {
        // Rounded down and not towards zero, so that negative angles are treated like positive
        // ones.
        return static_cast<float>(
            random.Range(static_cast<int>(std::floor(left)), static_cast<int>(std::floor(centre + width / 2))));
    }
    if (isAlternateAngle) {
        // Even counts begin at the centre; odd ones lie around it, from the middle outwards.
        const float side = child % 2 == 0 ? 1.0f : -1.0f;
        // With steps of 10 around 0, five children get 0, -10, 10, -20, 20, and four get 0, -5,
        // 10, -15.
        const float place = count % 2 == 0 ? static_cast<float>(child) / 2 : static_cast<float>((child + 1) / 2);
        return centre + side * place * step;
    }
    const float angle = left + static_cast<float>(child) * step;
    if (divideOnHorizontal) {
        // The spread only decides the side here: each child goes straight to the right or straight
        // to the left.
        return std::abs(angle) <= 90 ? 0.0f : -180.0f;
    }
    if (divideOnVertical) {
        return angle > 0 && angle <= 180 ? 90.0f : -90.0f;
    }
    return angle;
}

float EmissionSpread::Radius(int child, int count, RandomGenerator& random) const {
    const float width = circleMaxRadius - circleMinRadius;
    if (isEmissionOnRealRadius) {
        // Three children between 100 and 200 stand at 100, 150 and 200; a single one stands at the
        // inner radius.
        return circleMinRadius + (count > 1 ? width / static_cast<float>(count - 1) * static_cast<float>(child) : 0.0f);
    }
    return circleMinRadius + random.Value() * width;
}

float EmissionSpread::Speed(int child, int count, float parentSpeed) const {
    const float middle = static_cast<float>(count - 1) / 2;
    const float steps = static_cast<float>(child);
    // With five children and an addition of 10, the symmetric way adds 20, 10, 0, -10, -20, and
    // the other 0 to 40.
    return parentSpeed * velocityMultiple +
           velocityAddition * (isNeedSymmetricVelocityChanging ? middle - steps : steps);
}

float EmissionSpread::LineOffset(int child, int count) const {
    // Three children on a line of 400 stand at -200, 0 and 200.
    return count > 1 ? circleLineLength * (static_cast<float>(child) / static_cast<float>(count - 1) - 0.5f) : 0.0f;
}

void Emission::Describe(Fields& fields) {
    FIELDS(emittedObjectsTemplates, spawnOffsetX, spawnOffsetY, isEmissionOnRealAngle, angle, musntCameraFollow,
           delayBeforeDivide, delayDivide, emissionType, mustRescaleParentToZero, mustDestroyParentAfterDivide,
           delayBeforeDestroyParent, isResetToNewVelocityRatio, newVelocityRatio, spread);
}

void Emission::AddEmittedObjectTemplate(WeaponGeneral* weapon, int count) {
    // A negative count adds nothing; cast as it is, it would become a huge size.
    EmittedObjects.insert(EmittedObjects.end(), static_cast<size_t>(std::max(count, 0)), weapon);
}

void Emission::Divide(WeaponGeneral& currentWeapon) {
    if (IsActiveAndEnabled()) {
        StartRoutine(DivideCorutine(&currentWeapon));
    }
}

Routine Emission::DivideCorutine(Ref<WeaponGeneral> parent) {
    parent->IsDisablePhysic = true;
    // Read before the parent may be shrunk to zero, as the children take this scale.
    const Vector3 scale = GetTransform().LocalScale();
    if (delayBeforeDivide != 0) {
        co_await WeaponSeconds(delayBeforeDivide);
    }
    if (mustRescaleParentToZero) {
        GetTransform().SetLocalScale(Vector3(0.0f));
    }
    for (int child = 0; child < static_cast<int>(EmittedObjects.size()); ++child) {
        Emit(*parent, child, scale);
        if (delayDivide != 0) {
            co_await Seconds(delayDivide);
        }
    }
    parent->AfterDivideAction();
    if (delayBeforeDestroyParent != 0) {
        co_await WeaponSeconds(delayBeforeDestroyParent);
    }
    // Comes after the last child, since Emit needs the parent for each of them.
    parent->SetIsNeedDestroy(mustDestroyParentAfterDivide);
}

void Emission::Emit(WeaponGeneral& parent, int number, Vector3 scale) {
    IBattle& level = *IBattle::Current();
    const int count = static_cast<int>(EmittedObjects.size());
    // Read anew for each child, so that with a delay between them the children follow a parent
    // that moves.
    const Vector3 centre = Position();
    const Vector3 spawnPoint = centre + Vector3(static_cast<float>(number) * spawnOffsetX, spawnOffsetY, 0);
    WeaponGeneral* const child =
        parent.CreateChild(EmittedObjects[static_cast<size_t>(number)], spawnPoint, number + 1);
    if (!child) {
        return;
    }
    child->GetTransform().SetLocalScale(scale);

    const float childAngle =
        spread.Angle(number, count, isEmissionOnRealAngle ? parent.WeaponAngle() : angle, level.MatchRandom());
    // Either a speed or a ratio is handed over, and the other one is 0.
    child->SetStartMoveParametrs(childAngle, 0,
                                 isResetToNewVelocityRatio ? 0.0f : spread.Speed(number, count, parent.Velocity()),
                                 isResetToNewVelocityRatio ? newVelocityRatio : 0.0f);
    // Has to follow the start parameters, as a circle takes the speed away again. The radius is
    // also drawn after the angle from the same generator, and another order would change both.
    Place(*child, centre, childAngle, number, count);

    // The camera follows the one after the middle; one or two children are too few.
    if (number == count / 2 + 1 && !musntCameraFollow) {
        child->mustNotCameraFollow = false;
    }
    if (WeaponEffect* const effect = parent.WeaponEffect()) {
        effect->PlayOnTerrain(WeaponEffectType::OnDivide, centre);
    }
    parent.ChildEmitAction(*child);
}

void Emission::Place(WeaponGeneral& child, Vector3 centre, float childAngle, int number, int count) const {
    const Vector2 direction = DirectionOf(childAngle);
    if (emissionType == EmissionType::DivideCircle) {
        if (MovementsPhysics* const flight = child.MovementsPhysics()) {
            flight->SetVelocity(0);
        }
        const float radius = spread.Radius(number, count, IBattle::Current()->MatchRandom());
        // Counts from the centre, so the spawn offsets have no effect on a circle or a line. With
        // one of the divide flags the circle shrinks to a row along that axis.
        child.SetPosition(centre + Vector3(spread.divideOnVertical ? 0.0f : radius * direction.x,
                                           spread.divideOnHorizontal ? 0.0f : radius * direction.y, 0));
    } else if (emissionType == EmissionType::DivideLine && !spread.isEmissionOnRandomAngle) {
        // The line lies across the direction of the children.
        const float offset = spread.LineOffset(number, count);
        child.SetPosition(centre + Vector3(offset * direction.y, offset * direction.x, 0));
    }
}
