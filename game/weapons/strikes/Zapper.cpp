#include "Zapper.h"

#include "TerrainManager.h"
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
    constexpr int FROM_END = 5;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const int centre = terrain.GetRoutIndex(Position());
    const int last = terrain.GetGround().SurfaceCount() - FROM_END;
    leftBorderIndex = std::clamp(centre - indexMultiplier, FROM_END, last);
    rightBorderIndex = std::clamp(centre + indexMultiplier, FROM_END, last);
    leftZapperBorder = SetPost(leftBorderIndex);
    rightZapperBorder = SetPost(rightBorderIndex);
    GeyserStrike::DivideExplosionActivity();
}

ZapperBorder* Zapper::SetPost(int index) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const Vector3 place = WithZ(terrain.SurfacePoint(index), Position().z);
    return Clone(zapperBorderTemplate.Get(), &terrain.GetTransform(), &place);
}

// They start at both posts in turn, towards the other one.
void Zapper::ChildEmitAction(WeaponGeneral& child) {
    ZapperEmpty* const ball = dynamic_cast<ZapperEmpty*>(&child);
    if (!ball || !leftZapperBorder || !rightZapperBorder) {
        return;
    }
    constexpr Vector3 INSIDE(100, 0, 0);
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
