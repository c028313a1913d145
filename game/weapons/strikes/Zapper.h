#pragma once

#include "GeyserStrike.h"
#include "ZapperBorder.h"

// Sets two posts on the ground around it, and lets balls loose that run to and fro between them.
class Zapper : public GeyserStrike {
public:
    void Describe(Fields& fields);

    Ref<ZapperBorder> zapperBorderTemplate;
    int movingCount = 2;  // runs of each ball

    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void DivideExplosionActivity() override;
    void AirStrikeActivity() override { Stay(); }

private:
    int leftBorderIndex = 0;
    int rightBorderIndex = 0;
    Ref<ZapperBorder> leftZapperBorder;
    Ref<ZapperBorder> rightZapperBorder;
};
