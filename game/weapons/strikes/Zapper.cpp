/*
 * Finds a surface point on either side of the marker, sets a post on each, and gives the balls
 * their start, direction and both posts.
 */
#include "Zapper.h"

#include "WeaponCamera.h"
#include "ZapperEmpty.h"

COMPONENT(Zapper);

void Zapper::Describe(Fields& fields) {
    GeyserStrike::Describe(fields);
    FIELDS(zapperBorderTemplate, movingCount);
}

void Zapper::CollisionActivity(const CollisionInfo& collision) {
    GeyserStrike::CollisionActivity(collision);
    ShakeCamera(CameraShakeType::EasyShake);
}

void Zapper::DivideExplosionActivity() {
    // The posts must stand before the base call, as ChildEmitAction leaves a ball untouched while
    // either is missing.
    leftBorderIndex = SurfacePointBeside(-indexMultiplier);
    rightBorderIndex = SurfacePointBeside(indexMultiplier);
    leftZapperBorder = WeaponPost::SetUp(zapperBorderTemplate, *this, leftBorderIndex);
    rightZapperBorder = WeaponPost::SetUp(zapperBorderTemplate, *this, rightBorderIndex);
    GeyserStrike::DivideExplosionActivity();
}

// They start at both posts in turn, towards the other one.
void Zapper::ChildEmitAction(WeaponGeneral& child) {
    ZapperEmpty* const ball = dynamic_cast<ZapperEmpty*>(&child);
    if (!ball || !leftZapperBorder || !rightZapperBorder) {
        return;
    }
    constexpr Vector3 INSIDE(100, 0, 0);
    // Odd numbers start at the right post: with posts at 1000 and 2000, ball 1 starts at 1900 to
    // the left and ball 2 at 1100 to the right.
    ball->IsMoveLeft = ball->DivideNumber % 2 != 0;
    ball->SetPosition(ball->IsMoveLeft ? rightZapperBorder->Position() - INSIDE
                                       : leftZapperBorder->Position() + INSIDE);
    ball->MovingCount = movingCount;
    ball->LeftBorderIndex = leftBorderIndex;
    ball->RightBorderIndex = rightBorderIndex;
    ball->zapperBorders = {leftZapperBorder, rightZapperBorder};
    leftZapperBorder->activeWeapons.emplace_back(ball);
    rightZapperBorder->activeWeapons.emplace_back(ball);
}
