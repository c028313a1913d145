#pragma once

#include "Component.h"

// For an outline that designers drew for retina screens: it is half as large on others.
class Polygon2dColliderSetter : public Component {
public:
    void Describe(Fields&) {}

protected:
    void Awake() override;
};
