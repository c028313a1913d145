#pragma once

#include "Mark.h"

// Its shells come from behind the right border; whoever marks a place near there gets them from the other side.
class ArtillerySupport : public Mark {
public:
    void Describe(Fields& fields);

    float distanceToRightBorderForChangingDirection = 3000;

    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void AirStrikeActivity() override;

private:
    bool isNeedChangeChildEmitAngle = false;
};
