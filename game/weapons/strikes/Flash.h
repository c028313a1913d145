#pragma once

#include "Mark.h"

// Light gathers over the marker before it splits, and it goes out with a flash.
class Flash : public Mark {
public:
    void Describe(Fields& fields);

    float delayBeforeFocusRay = 2;  // seconds from the contact to the light; short ones let it come before the split
    WeaponEffectType focusRayEffectType = WeaponEffectType::None;
    WeaponEffectType onEndDivedeEffectType = WeaponEffectType::None;
    Ref<Transform> idleEffectRoot;

    void AfterDivideAction() override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;

private:
    void ShowHere(WeaponEffectType type);
};
