#include "DebugManager.h"

#include "CustomPrefs.h"

COMPONENT(DebugManager);

void DebugManager::Describe(Fields<DebugManager>& fields) {
    fields.Add("startResetPrefs", &DebugManager::startResetPrefs);
    fields.Add("skipTutorial", &DebugManager::skipTutorial);
    fields.Add("playWithoutNetwork", &DebugManager::playWithoutNetwork);
    fields.Add("isEnableDebugWeaponTypes", &DebugManager::isEnableDebugWeaponTypes);
    fields.Add("debugWeaponTypes", &DebugManager::debugWeaponTypes);
    fields.Add("isNeedUnlockAllWeaponsOnLaunch", &DebugManager::isNeedUnlockAllWeaponsOnLaunch);
    fields.Add("useStartCoins", &DebugManager::useStartCoins);
    fields.Add("startCoinsCount", &DebugManager::startCoinsCount);
}

void DebugManager::Awake() {
    SingletonComponent::Awake();
    if (startResetPrefs) {
        CustomPrefs::DeleteAll();
    }
}
