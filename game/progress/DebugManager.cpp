/*
 * Lists the debug fields for Describe and, when startResetPrefs is set, deletes all saved
 * preferences as the component wakes, after the singleton's own Awake.
 */
#include "DebugManager.h"

#include "CustomPrefs.h"
#include "WeaponType.h"

COMPONENT(DebugManager);

void DebugManager::Describe(Fields& fields) {
    FIELDS(startResetPrefs, skipTutorial, playWithoutNetwork, isEnableDebugWeaponTypes, debugWeaponTypes,
           isNeedUnlockAllWeaponsOnLaunch, useStartCoins, startCoinsCount, isEnableVisualDamage, damageCircleTemplate,
           destroyDelay);
}

void DebugManager::Awake() {
    SingletonComponent::Awake();
    if (startResetPrefs) {
        CustomPrefs::DeleteAll();
    }
}
