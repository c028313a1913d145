#pragma once

#include "SceneObject.h"

class SpriteTextMesh;

// The angle and the power beside a tank that aims.
class TargetInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> angleLabel;
    Ref<SpriteTextMesh> powerLabel;
    float offSetY = 0;
    float slideX = 200;  // to the side of the barrel

    // Degrees, and a share of the full power.
    void SetTargetInfo(float angle, float power);
    float OffSetY() const;
    float SlideX() const;
};
