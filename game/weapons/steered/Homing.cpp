/*
 * Steers projectiles at enemy tanks through PhysicActivity. Homing and the rockets derived from it
 * take the living enemy that the level returns, while SplitterBlast searches the enemy team for
 * the closest one; without a target the flight is left as it is. On collision they share one
 * ending through Chaser, which bursts first and then marks the weapon for destruction.
 */
#include "Homing.h"

#include "Sprite.h"
#include "Tank.h"

COMPONENT(Homing);
COMPONENT(RocketSwarm);
COMPONENT(SplitterBlast);

void Chaser::CollisionActivity(const CollisionInfo& collision) {
    Burst(collision);
    SetIsNeedDestroy(true);
}

void Homing::Describe(Fields& fields) {
    Chaser::Describe(fields);
    FIELDS(secondLevellocalScale, secondLevelterrainDestroyRadius, fourthLevellocalScale,
           fourthLevelterrainDestroyRadius);
}

void Homing::StartMovingAction() {
    Chaser::StartMovingAction();
    WeaponLevelActivity();
}

void Homing::WeaponLevelActivity() {
    Chaser::WeaponLevelActivity();
    // Level 1 keeps the scale and terrain radius it has; level 3 takes the second-level pair,
    // level 4 and above the fourth-level pair.
    if (WeaponLevel() < 2) {
        return;
    }
    const bool isGrown = WeaponLevel() >= 4;
    GetTransform().SetLocalScale(Vector3(isGrown ? fourthLevellocalScale : secondLevellocalScale));
    terrainDestroyRadius = isGrown ? fourthLevelterrainDestroyRadius : secondLevelterrainDestroyRadius;
}

void Homing::PhysicActivity() {
    if (const Tank* const enemy = Level().GetAliveEnemy()) {
        TurnTowards(enemy->Position(), 0, 1);
    }
}

void RocketSwarm::StartMovingAction() {
    if (DivideNumber == 1) {
        mustNotCameraFollow = false;
    }
    Homing::StartMovingAction();
    if (Sprite* const body = GetInChildren<Sprite>(true)) {
        body->SetEnabled(true);
    }
}

void SplitterBlast::Describe(Fields& fields) {
    Chaser::Describe(fields);
    FIELDS(TankDetectingDistance);
}

void SplitterBlast::PhysicActivity() {
    const Tank* nearest = nullptr;
    // The limit shrinks with each closer tank: from 2000, tanks at 1500 and then 900 leave the
    // second as target. One at exactly 2000 is out of range.
    float distance = TankDetectingDistance;
    for (const Tank* enemy : Level().EnemyTeam()) {
        const float away = Length(XY(enemy->Position() - Position()));
        if (enemy->LastHealthPoints != 0 && away < distance) {
            nearest = enemy;
            distance = away;
        }
    }
    if (nearest) {
        TurnTowards(nearest->Position(), 0, 0.8f);
    }
}
