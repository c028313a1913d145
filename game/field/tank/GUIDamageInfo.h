#pragma once

#include "SceneObject.h"

class SpriteTextMesh;
class TweenColor;
class TweenPosition;
class TweenRotation;

// The number that bursts out of a tank at every hit, or when it is repaired.
class GUIDamageInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> damageLabel;
    Color decreaseHealthColor, increaseDamageColor;
    Ref<TweenColor> tweenColor;
    Ref<TweenPosition> explodeTweenPosition;
    Ref<TweenRotation> tweenRotation;

    void ShowDamage(float damage, bool isDecreaseDamage);

private:
    Vector3 FreePlace() const;
    Vector3 KeptInView(Vector3 place) const;
};
