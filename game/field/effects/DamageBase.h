#pragma once

#include "DamageInfo.h"
#include "SceneObject.h"

class Mine;
class WeaponGeneral;

// A blow in designers' units, and the same scaled for use: of a weapon, a mine, or an effect on the ground.
class DamageBase : public Component {
public:
    void Describe(Fields& fields);

    static constexpr float SCALE = 10;                // of damage
    static constexpr float DAMAGE_SCALE = 3'000'000;  // of the force on stones

    DamageInfo damageInfo;

    const DamageInfo& GetDamageInfo();
    void SetDamageInfo(const DamageInfo& info);
    // Right after the scaling: what every level's multiplier starts from.
    const DamageInfo& StartDamageInfo();
    void InitStartDamageInfo();
    // For templates, which stay in designers' units.
    DamageInfo ScaledInfo() const;
    // Hands the explosion to the match as it is, and lets it be felt and heard.
    void Deal(WeaponGeneral* weapon, Mine* mine, bool isWithShake, bool isWithTaptic);

protected:
    void Awake() override { InitStartDamageInfo(); }

private:
    DamageInfo startDamageInfo;
    bool wasInitStartDamageInfo = false;
};
