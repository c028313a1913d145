#pragma once

#include <string>
#include <vector>

#include "SceneObject.h"
#include "UpgradeInfo.h"
#include "WeaponOnTerrainInfo.h"

class GUILayoutCell;
class SkeletonAnimation;
class Tank;
class Transform;
class WeaponSlot;

// What is visible of the controls.
enum class HudElementsState {
    None = 0,                        // the player's tank is missing or dead
    PlayerTankTargetingVisible = 1,  // the player aims, and sees the tank
    PlayerTankTargetingInvisible = 2,
    PlayerTankMove = 3,
    PlayerTankShoot = 4,
    EnemyShoot = 5,
    EnemyTargeting = 6,
    Prepare = 7,
};

// What the finger on the screen's background does.
enum class TouchType { None = 0, Target = 1, Swipe = 2, Zoom = 3, Tap = 4, TankControl = 5 };

enum class UpperCornerEffectType { None = 0, ShieldBarrier = 1 };

// A place beside the battle for a tank's emoji. Whoever takes it marks it.
struct EmojiPositionInfo {
    void Describe(Fields& fields) { FIELDS(emojiPositionObject); }
    Ref<SceneObject> emojiPositionObject;
    bool isFree = true;
};

// The screen of the battle, whichever way of control it has. Fetch it anew each time: it comes and goes.
class IGameScreen {
public:
    virtual ~IGameScreen() = default;

    static IGameScreen* Current() { return current; }
    // Controls that are hidden lose their size, and keep their place in the layout.
    static void SetShown(const Component* part, bool isShown) {
        if (part) {
            part->GetTransform().SetLocalScale(Vector3(isShown ? 1.0f : 0.0f));
        }
    }

    virtual SceneObject* ParentForTankUI() = 0;
    // Whether it shows the health of both sides; else that stands over the tanks.
    virtual bool HasHealthBars() const = 0;
    // Shows who did how much damage in the last shot.
    virtual void HandleRoundDamageInfo() = 0;
    virtual GUILayoutCell* ControlWeaponStickCell() = 0;
    virtual GUILayoutCell* ControlTankStickCell() = 0;
    virtual GUILayoutCell* WeaponChooseCell() = 0;
    virtual const std::vector<Ref<WeaponSlot>>& WeaponSlots() = 0;
    virtual Transform* ControlWeaponStickTransform() = 0;
    virtual Transform* ControlTankStickTransform() = 0;
    virtual Transform* FireButtonTransform() = 0;
    virtual Transform* WeaponChooseTransform() = 0;
    virtual Transform* FuelTransform() = 0;
    virtual Transform* CachedTransform() = 0;
    virtual void SetIsPlayerTankVisible(bool isVisible) = 0;
    virtual void SetIsNeedShowWeaponsBar(bool isNeeded) = 0;
    virtual GUILayoutCell* DamageLayoutCell() = 0;
    virtual SkeletonAnimation* ControlTankTutorialAnimation() = 0;
    virtual SkeletonAnimation* ControlWeaponTutorialAnimation() = 0;
    virtual SkeletonAnimation* WeaponChooseTutorialAnimation() = 0;
    virtual EmojiPositionInfo& GetPositionForEmoji(bool isFromLeft) = 0;
    virtual void UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) = 0;
    virtual void SetTimerActive(bool isActive) = 0;
    virtual void DeactiveHudOnFire() = 0;
    virtual void ChangeWeaponOn(Tank* tank, WeaponType weaponType, int weaponLevel) = 0;
    virtual void SetTimerFillAmount(float fillAmount, int currentTime) = 0;
    virtual void SetActiveHudUpperCornerEffect(UpperCornerEffectType type, bool isActive) = 0;
    virtual void SetActiveHudEffectWithType(WeaponOnTerrainType type, bool isActive) = 0;
    virtual void SetActiveHudHillEffectWithType(WeaponOnTerrainType type, bool isActive) = 0;
    virtual void SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) = 0;
    virtual void CustomUpdate() = 0;  // each fixed step of the match
    virtual void InitializeWeaponSlots(const WeaponBar& weapons) = 0;
    virtual void SetWeaponIcon(const std::string& iconName) = 0;
    virtual void SetWeaponName(const std::string& name) = 0;
    virtual void InitHUDWithNicknames(const std::string& leftName, const std::string& rightName) = 0;
    virtual void EnableFireButtons(bool isEnable) = 0;
    virtual void EnableMenuButtons(bool isEnable) = 0;
    virtual void EnableDisabledFireButtons(bool isEnable) = 0;

protected:
    static void SetCurrent(IGameScreen* screen) { current = screen; }

private:
    static inline IGameScreen* current = nullptr;
};
