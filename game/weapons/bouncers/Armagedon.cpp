/*
 * A knock that turns into a rain of shells. Armagedon does its emission and lives on only if
 * something was emitted, while ArmagedonEmpty picks its own starting place at random when it
 * starts to move. Place, direction and speed ratio are all set before the base start runs.
 */
#include "Armagedon.h"

#include "TerrainManager.h"
#include "WeaponCamera.h"

COMPONENT(Armagedon);
COMPONENT(ArmagedonEmpty);

void Armagedon::BurstFireActivity() {
    Bounce::BurstFireActivity();
    if (!Emission()) {
        SetIsNeedDestroy(true);
    }
    ShowWideView();
}

void ArmagedonEmpty::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(velocityRatioMinBorder, velocityRatioMaxBorder, velocityAngleRandomRange);
}

// Each shell takes four chances, in this order. It is in its place before its trail begins.
void ArmagedonEmpty::StartMovingAction() {
    constexpr float MIN_DEPTH = 6000, MAX_DEPTH = 7000;  // below the top of the world
    RandomGenerator& random = Level().MatchRandom();
    const TerrainBase& ground = *TerrainManager::Instance()->CurrentTerrain();
    const float depth = random.Range(MIN_DEPTH, MAX_DEPTH);
    const float x = random.Range(ground.leftBorder, ground.rightBorder);
    const float ratio = random.Range(velocityRatioMinBorder, velocityRatioMaxBorder);
    const float side = x > Level().Host().Position().x ? 1.0f : -1.0f;
    const float slant = random.Range(0.0f, velocityAngleRandomRange);
    SetPosition({x, ground.upBorder - depth, Position().z});
    // Straight down is -90. A shell to the right of the host with a slant of 30 gets -120, down
    // and to the left; one on the other side gets -60.
    TurnTo(-90 - side * slant, 0, ratio);
    WeaponGeneralCollision::StartMovingAction();
}
