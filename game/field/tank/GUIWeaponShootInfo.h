#pragma once

#include "SceneObject.h"

class SpriteTextMesh;
class TweenColor;
class TweenPosition;

// The name of a weapon that is fired: rises over the tank, fades, and is gone.
class GUIWeaponShootInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> damageLabel;
    float movementDist = 100;
    float delayForStartTweenColor = 1;
    Ref<TweenColor> tweenColorEnable;
    Ref<TweenColor> tweenColorDisable;
    Ref<TweenPosition> tweenPosition;

    void Show(const std::string& name);

private:
    void RiseAboveOthers();
};
