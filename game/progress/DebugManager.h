#pragma once

#include "SingletonComponent.h"

enum class WeaponType;

// Switches by which designers try things out. A game without this manager plays as players see it.
class DebugManager : public SingletonComponent<DebugManager> {
public:
    void Describe(Fields& fields);

    bool startResetPrefs = false;  // forgets the player's values at the start
    bool skipTutorial = false;
    bool playWithoutNetwork = false;
    bool isEnableDebugWeaponTypes = false;  // these weapons instead of the player's
    std::vector<WeaponType> debugWeaponTypes;
    bool isNeedUnlockAllWeaponsOnLaunch = false;  // of a new player
    bool useStartCoins = false;
    int32_t startCoinsCount = 0;
    // Shows how far each blow reaches, for some seconds.
    bool isEnableVisualDamage = true;
    Ref<SceneObject> damageCircleTemplate;
    float destroyDelay = 5;

protected:
    void Awake() override;
};
