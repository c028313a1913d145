/*
 * Sends a roller back and forth between two surface indices until its count of runs is used up.
 * Its DestroyTerrainActivity only explodes, so a tank doesn't stop it.
 */
#include "ZapperEmpty.h"

#include "ZapperBorder.h"

COMPONENT(ZapperEmpty);

void ZapperEmpty::Describe(Fields& fields) {
    HeavyRoller::Describe(fields);
    FIELDS(damagePeriod, MovingCount);
}

void ZapperEmpty::UpdateWeapon(float deltaTime) {
    HeavyRoller::UpdateWeapon(deltaTime);
    damagePeriodCounter += deltaTime;
    const bool isAtPost = IsMoveLeft ? CurrentRoutIndex() <= LeftBorderIndex : CurrentRoutIndex() >= RightBorderIndex;
    if (isAtPost && !IsNeedDestroy()) {
        TurnBack();
    }
}

void ZapperEmpty::TurnBack() {
    const size_t reached = IsMoveLeft ? 0 : 1;
    if (reached < zapperBorders.size() && zapperBorders[reached]) {
        zapperBorders[reached]->Pulse();
    }
    IsMoveLeft = !IsMoveLeft;
    Spin(IsMoveLeft ? 180 : 0);
    // With MovingCount 3 it turns at two posts and ends at the third. Destruction is requested
    // separately, as the explosion alone leaves it rolling.
    if (++currentMovengCount >= MovingCount) {
        DestroyTerrainActivity();
        SetIsNeedDestroy(true);
    }
}

void ZapperEmpty::OnCollision(const CollisionInfo& collision) {
    // One counter serves all tanks, so a blow at one delays the next at another.
    if (damagePeriodCounter > damagePeriod) {
        HeavyRoller::OnCollision(collision);
        damagePeriodCounter = 0;
    }
}

void ZapperEmpty::OnCollisionWithTank() {
    HeavyRoller::OnCollisionWithTank();
    PlayAudio(WeaponSoundType::AdditionalSound);
}

void ZapperEmpty::OnDisable() {
    HeavyRoller::OnDisable();
    for (ZapperBorder* post : zapperBorders) {
        if (post) {
            post->RemoveWeapon(*this);
        }
    }
}
