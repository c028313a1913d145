#include "Flash.h"

#include "Emission.h"
#include "PoolManager.h"
#include "Scheduler.h"

COMPONENT(Flash);

void Flash::Describe(Fields& fields) {
    Mark::Describe(fields);
    FIELDS(delayBeforeFocusRay, focusRayEffectType, onEndDivedeEffectType, idleEffectRoot);
}

void Flash::CollisionActivity(const CollisionInfo& collision) {
    if (::Emission* const emitter = Emission()) {
        // Both are weapon seconds. Whenever the split comes, the marker must not end before its light.
        constexpr float UNTIL_THE_LIGHT = 1.5f;
        emitter->delayBeforeDivide = delayBeforeFocusRay + 1;
        emitter->delayBeforeDestroyParent =
            std::max(emitter->delayBeforeDestroyParent, UNTIL_THE_LIGHT * delayBeforeFocusRay);
    }
    Mark::CollisionActivity(collision);
    PlayIdleEffect(idleEffectRoot);
    Scheduler::CallMethodWithDelay(
        this, [this] { ShowHere(focusRayEffectType); }, delayBeforeFocusRay);
}

void Flash::AfterDivideAction() { ShowHere(onEndDivedeEffectType); }

// The marker may be gone when the effect has to go back.
void Flash::ShowHere(WeaponEffectType type) {
    constexpr float DURATION = 4;
    if (::WeaponEffect* const effect = WeaponEffect()) {
        ObjectPoolHelper::ReturnToPool(effect->PlayOnTerrain(type, Position()), DURATION);
    }
}
