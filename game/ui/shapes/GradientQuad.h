#pragma once

#include "DrawableMesh.h"

enum class GradientDirectionEnum { Horizontal = 0, Vertical = 1 };

// A rectangle of its `size` whose colours change from left to right, or from below to above.
class GradientQuad : public DrawableMesh {
public:
    void Describe(Fields& fields);

    GradientDirectionEnum gradientDirection = GradientDirectionEnum::Horizontal;
    Gradient gradientColors;

    void UpdateMesh() override;
};
