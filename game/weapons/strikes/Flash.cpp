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
        emitter->delayBeforeDivide = delayBeforeFocusRay + 1;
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
