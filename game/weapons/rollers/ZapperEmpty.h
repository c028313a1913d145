#pragma once

#include "HeavyRoller.h"

class ZapperBorder;

// Runs to and fro between two posts, and goes off at tanks on its way, and at the post where it ends.
class ZapperEmpty : public HeavyRoller {
public:
    void Describe(Fields& fields);

    float damagePeriod = 0;  // seconds between two blows at a tank
    int MovingCount = 0;     // runs until it ends

    std::vector<Ref<ZapperBorder>> zapperBorders;  // the left one, then the right one
    int LeftBorderIndex = 0;
    int RightBorderIndex = 0;

    void UpdateWeapon(float deltaTime) override;

protected:
    void DestroyTerrainActivity() override { ExplodeHere(); }
    bool MoveToLeft() const override { return IsMoveLeft; }
    void OnCollision(const CollisionInfo& collision) override;
    void OnCollisionWithTank() override;
    void OnDisable() override;

private:
    void TurnBack();

    float damagePeriodCounter = 0;
    int currentMovengCount = 0;
};
