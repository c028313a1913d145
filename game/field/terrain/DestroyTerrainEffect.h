#pragma once

#include "Component.h"

// Earth that a crater left without ground falls down: a cloud of dust over the gap.
class DestroyTerrainEffect : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> dustEffectTemplate;  // as wide as one column of the ground, and 100 units high
    float cellSize = 40;
    float cellScale = 4;

    // The dust rises: whatever else comes down with the earth is made now.
    static inline Event<const DestroyTerrainEffect&> OnEarthFall;

    // See Ground::Change.
    std::vector<Vector2> touchedTerrainPoints;

protected:
    void Start() override;

private:
    Routine PlayAction();
};

// Lets the dust begin anew once its cloud has its size.
class DustEffectResizer : public Component {
public:
    void Describe(Fields&) {}

    void Scale();
};
