#pragma once

#include <array>

#include "LevelState.h"
#include "Object.h"

class AimCircle;
class Fields;
class GUIDamageInfo;
class GUIWeaponShootInfo;
class Tank;
class TankInfo;
class TankPointer;
class TargetInfo;
class TrajectoryDrawer;
class WaitAnimation;

// What floats over a tank: its name and health, its aim, marks and numbers.
class TankDisplays {
public:
    void Describe(Fields& fields);

    Ref<::TankInfo> tankInfoTemplate;
    Ref<::TargetInfo> targetInfoTemplate;
    Ref<::AimCircle> aimCircleTemplate;
    Ref<::TrajectoryDrawer> trajectoryDrawerTemplate;
    Ref<::TankPointer> tankPointerTemplate;
    Ref<::WaitAnimation> waitAnimationTemplate;
    Ref<GUIDamageInfo> damageInfoTemplate;
    Ref<GUIWeaponShootInfo> weaponShootInfo;

    // Each is made when it is first asked for. All but the trajectory need a battle screen, and are none without it.
    ::TankInfo* TankInfo();
    ::TargetInfo* TargetInfo();
    ::AimCircle* AimCircle();
    ::TrajectoryDrawer* TrajectoryDrawer();
    ::TankPointer* TankPointer();
    ::WaitAnimation* WaitAnimation();

protected:
    explicit TankDisplays(Tank& tank) : tank(tank) {}

    // Points at targets of who aims on this device, and shows the others thinking.
    void ShowMarkers(LevelState state);
    void DestroyMarkers();
    void HideDisplays();

    void ShowDamage(int points, bool isLoss, bool isLarge);
    void ShowWeaponName(const std::string& key);

private:
    std::array<::TankPointer*, 2> Markers() const;

    Tank& tank;
    Ref<::TankInfo> tankInfo;
    Ref<::TargetInfo> targetInfo;
    Ref<::AimCircle> aimCircle;
    Ref<::TrajectoryDrawer> trajectoryDrawer;
    Ref<::TankPointer> tankPointer;
    Ref<::WaitAnimation> waitAnimation;
};
