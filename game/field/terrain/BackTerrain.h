#pragma once

#include "Component.h"
#include "Ground.h"

// A second ground behind the first one, for whoever cuts the first to cut it as well.
class BackTerrain : public Component {
public:
    void Describe(Fields& fields);

    float spriteScale = 2000;  // units that its picture covers

    const Ground& GetGround() const { return ground; }
    void SetGround(const Ground& value);
    // The heights that cuts keep to.
    void InitializeBackTerrain(float bottomLimitDestroy, float topLimitDestroy);
    // With edges of its own: a little beside the place, and higher.
    void CutBackTerrain(Vector3 positionInLocal, float radius, bool isIncreaseTerrain);
    void RecalculateCollider(Vector3 positionInLocal, float radius, bool isIncreaseTerrain);

private:
    Ground ground;
    Ground::Limits limits;
};
