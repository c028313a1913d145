#pragma once

#include "WeaponGeneral.h"

class TweenScale;

// A post between which electric balls run. It stands as long as one of them is left.
class ZapperBorder : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> effectRoot;

    std::vector<Ref<WeaponGeneral>> activeWeapons;
    void RemoveWeapon(const WeaponGeneral& weapon);
    // A ball has come back.
    void Pulse();

protected:
    void Start() override;
    void OnDisable() override;

private:
    Ref<SceneObject> idleEffect;
};
