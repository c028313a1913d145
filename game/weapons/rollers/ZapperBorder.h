#pragma once

#include "WeaponPost.h"

class TweenScale;

// A post between which electric balls run.
class ZapperBorder : public WeaponPost {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> effectRoot;

    // A ball has come back.
    void Pulse();

protected:
    void Start() override;
    void OnDisable() override;

private:
    Ref<SceneObject> idleEffect;
};
