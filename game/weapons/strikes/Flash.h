#pragma once

#include "Mark.h"

// Light gathers over the marker before it splits, and it goes out with a flash.
class Flash : public Mark {
public:
    void Describe(Fields& fields);

    // Seconds from the contact to the light. The split follows 0.4 times as many and another 0.4 after the contact, and
    // ends the marker: only delays below 0.6 let the light come first.
    float delayBeforeFocusRay = 2;
    WeaponEffectType focusRayEffectType = WeaponEffectType::None;
    WeaponEffectType onEndDivedeEffectType = WeaponEffectType::None;
    Ref<Transform> idleEffectRoot;

    void AfterDivideAction() override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;

private:
    void ShowHere(WeaponEffectType type);
};
