/*
 * Bounces a weapon between the four borders of a box by reflecting its flight angle after each
 * movement update. It goes off at a tank or when the permitted number of reflections is reached,
 * and both ways end in GoOff, which explodes, digs unless told otherwise, and marks it for
 * destruction.
 */
#include "RampageEmpty.h"

COMPONENT(RampageEmpty);

void RampageEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(turnCount, leftTerrainBorder, rightTerrainBorder, downTerrainBorder, upTerrainBorder);
}

std::optional<float> RampageEmpty::ReflectedAngle() const {
    const Vector2 direction = DirectionOf(VelocityAngle());
    const Vector3 place = Position();
    // Just the border ahead is tested, so a weapon already turned back is not reflected again
    // while still outside. At the right border, 30 degrees becomes 150.
    if (direction.x >= 0 ? place.x >= rightTerrainBorder : place.x <= leftTerrainBorder) {
        return 180 - VelocityAngle();
    }
    if ((direction.y > 0 && place.y >= upTerrainBorder) || (direction.y < 0 && place.y <= downTerrainBorder)) {
        return -VelocityAngle();
    }
    return std::nullopt;
}

void RampageEmpty::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    const std::optional<float> angle = IsNeedDestroy() ? std::nullopt : ReflectedAngle();
    if (!angle) {
        return;
    }
    TurnTo(*angle, 0, 0);
    // The reflection that reaches turnCount is still carried out, and then ends the flight.
    if (++currentTurnCount >= turnCount) {
        GoOff(MovementsPhysics() && MovementsPhysics()->IsInCollisionWithTerrain());
    }
}

void RampageEmpty::HandleCollision(const CollisionInfo& collision) {
    if (collision.Type == CollideObjectType::Tank && !IsNeedDestroy()) {
        GoOff(false);
    }
}

void RampageEmpty::GoOff(bool isBuried) {
    ExplosionActions();
    if (!isBuried) {
        CollidePosition = Position();
        IncreaseDecreaseTerrain();
    }
    SetIsNeedDestroy(true);
}
