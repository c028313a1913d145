/*
 * Keeps a waiting chest shining and jumping until it is opened. The effect's reference doubles as
 * the flag that keeps Jump running.
 */
#include "ResultChest.h"

#include "EffectManager.h"
#include "PoolManager.h"

COMPONENT(ResultChest);

void ResultChest::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(chest, shinePlace, freeChestJumpDelay);
}

void ResultChest::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
    // Showing the chest again while it waits must not start a second effect and a second routine.
    if (!fxChestEffect) {
        fxChestEffect = EffectManager::Instance()->PlayEffectWith(EffectType::ChestRegularIdle, shinePlace, false);
        StartRoutine(Jump());
    }
}

Routine ResultChest::Jump() {
    while (fxChestEffect) {
        chest->PlayChestAppearAnimation();
        co_await Seconds(freeChestJumpDelay);
    }
}

void ResultChest::Open(const Callback& onLidUp) {
    // Emptying the field also ends Jump at its next check.
    ObjectPoolHelper::ReturnToPool(std::exchange(fxChestEffect, nullptr));
    chest->Open(onLidUp);
}
