/*
 * Flies a weapon into a loop ahead of an enemy and then turns it towards a target. The start adds
 * a position trigger for each living enemy; the physic action slows the weapon and lets
 * UpdateWeapon bend its path. The loop has to pass an upward stretch before a downward one can end
 * it, after which AimToTank picks the target.
 */
#include "DeadWeight.h"

#include "Tank.h"
#include "TerrainManager.h"

COMPONENT(DeadWeight);

void DeadWeight::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(velocityHigherBorder, velocityLowerBorder, speedOndrawingLoop, distanceAfterActivateForDrawingLoop,
           checkingTankInLoopRadius, stepAngleChange);
}

void DeadWeight::StartMovingAction() {
    // Angles up to 90 degrees on either side count as flight to the right.
    directionSign = std::abs(VelocityAngle()) <= 90 ? 1.0f : -1.0f;
    for (Tank* enemy : Level().EnemyTeam()) {
        if (enemy->IsAlive()) {
            ExpectLoopBefore(*enemy);
        }
    }
    WeaponGeneral::StartMovingAction();
}

void DeadWeight::ExpectLoopBefore(const Tank& tank) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    std::vector<Ref<WeaponActivation>>& triggers = Activations();
    WeaponActivation* const trigger = Owner().Add<WeaponActivation>();
    trigger->activationType = WeaponActivationType::Position;
    trigger->actionType = WeaponActionType::Physic;
    trigger->activatePosition = tank.centerPoint->GetTransform().Position();
    // For an enemy at x 3000 and a distance of 600, the trigger lies at 2400 in rightward flight
    // and at 3600 in leftward flight. Clamping keeps it within the terrain's borders.
    trigger->activatePosition.x =
        std::clamp(trigger->activatePosition.x - directionSign * distanceAfterActivateForDrawingLoop,
                   terrain.leftBorder, terrain.rightBorder);
    (directionSign > 0 ? trigger->isActivateOnXIncrease : trigger->isActivateOnXDecrease) = true;
    triggers.push_back(trigger);
}

void DeadWeight::PhysicActivity() {
    constexpr float LOOP_SPEED = 0.4f;
    TurnTo(VelocityAngle(), speedOndrawingLoop * LOOP_SPEED, 0);
    IsNeedLoop = true;
    // The triggers of the other enemies go too, or they could start the loop again.
    Activations().clear();
}

void DeadWeight::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    if (IsNeedLoop && !IsNeedDestroy()) {
        DrawLoop(deltaTime);
    }
}

void DeadWeight::DrawLoop(float deltaTime) {
    // Without wasDrawLoop, a weapon already falling steeply would end its loop before it had
    // begun.
    if (wasDrawLoop && IsFlyingBetween(velocityLowerBorder, velocityHigherBorder)) {
        IsNeedLoop = false;
        AimToTank();
        return;
    }
    Bend(directionSign * stepAngleChange, deltaTime);
    // Negating the borders swaps their order: -100 and -80 become 80 to 100, which is upward
    // flight.
    wasDrawLoop = wasDrawLoop || IsFlyingBetween(-velocityHigherBorder, -velocityLowerBorder);
}

bool DeadWeight::IsFlyingBetween(float lowerAngle, float higherAngle) const {
    return VelocityAngle() >= lowerAngle && VelocityAngle() <= higherAngle;
}

// Without an enemy in reach it flies on.
void DeadWeight::AimToTank() {
    const std::vector<Tank*>& enemies = Level().EnemyTeam();
    // Takes the first match in team order, not the nearest, and compares only horizontal distance.
    const auto target = std::find_if(enemies.begin(), enemies.end(), [this](Tank* enemy) {
        return enemy->IsAlive() && std::abs(enemy->Position().x - Position().x) <= checkingTankInLoopRadius;
    });
    if (target != enemies.end()) {
        Level().MatchRandom().Range(0, 1);  // a choice among one: all phones of a match go on alike
        TurnTowards((*target)->Position(), speedOndrawingLoop, 0);
    }
}

void DeadWeight::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    Burst(collision);
    SetIsNeedDestroy(true);
}
