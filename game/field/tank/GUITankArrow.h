#pragma once

#include "SceneObject.h"

class Sprite;

// Bounces over a tank.
class GUITankArrow : public Component {
public:
    void Describe(Fields& fields);

    float offsetY = 0;  // designers' pixels

    Sprite* ArrowSprite() const;
    float OffsetY() const;

protected:
    void Start() override;
};
