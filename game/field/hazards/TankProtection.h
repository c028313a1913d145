#pragma once

#include "SceneObject.h"
#include "WeaponEffect.h"

class Tank;

// What a weapon puts on its tank to protect it for some rounds. Below the tank, but always upright.
class TankProtection : public Component {
public:
    Ref<Tank> OwnerTank;

protected:
    void OnEnable() override;
    void LateUpdate() override;

    // Also lasts through the last of these rounds. One that plays already keeps its effect.
    void Begin(Tank& owner, int startRound, int roundCount, WeaponEffectType effectType);
    // At once, though the object is there until the end of the frame.
    virtual void End();
    virtual void Expire() { End(); }
    void ShowHit(WeaponEffectType effectType) const;

    Ref<SceneObject> effect;

private:
    void Level_OnRoundChanged(int round);
    ::WeaponEffect& WeaponEffect() const { return *Get<::WeaponEffect>(); }

    int lastRound = 0;
};
