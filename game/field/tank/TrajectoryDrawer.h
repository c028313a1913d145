#pragma once

#include "IArmedWeapon.h"
#include "SceneObject.h"
#include "Scheduler.h"
#include "TankEngine.h"

class Sprite;

// The dots that show where a shot will fly: they lie on its path, drift along it, and grow in number with the power.
class TrajectoryDrawer : public Component {
public:
    void Describe(Fields& fields);

    float dotsTimeInterval = 0.05f;  // seconds of flight between two dots
    int minDotsCount = 5;
    int maxDotsCount = 15;
    float constantPercent = 0;  // the lowest power that is shown
    float startTime = 0.1f;     // of the first dot
    float dotsMoveSpeed = 1;
    Ref<Sprite> dotTemplate;
    float deltaScale = 0.05f;  // by which each further dot is smaller
    Ref<SceneObject> forTurnOffSceneObject;
    float transitionFadePercentStart = 0.1f, transitionFadePercentEnd = 0.3f, transitionScalePercentEnd = 0.3f;

    void SetParentTank(Tank* tank);
    void SetParentTankWeaponFlyType(WeaponFlyType type) { flyType = type; }
    float CurrentDragRatio() const { return currentDragRatio; }

    // The angle in radians, and the speed at full power in units a second.
    void UpdateTrajectory(float angle, float strength, float ratio);
    // In degrees, and metres a second.
    void SetAim(float degrees, float ratio, float maxVelocity);
    void CustomUpdate(float deltaTime);
    // A new aim shows the dots again at once.
    void ShowDots();

protected:
    void OnEnable() override;

private:
    void TankEngine_OnMovingStateChanged(Tank* tank, MovingState state);
    void CreateDots();
    void PlaceDot(Sprite& dot, int index) const;

    Ref<Tank> parentTank;
    WeaponFlyType flyType = WeaponFlyType::PhysicalArc;
    std::vector<Ref<Sprite>> dots;
    int dotsCount = 0;
    float timeOffset = 0;      // the share of the next dot
    float moveTimeOffset = 0;  // how far they have drifted, 0 to 1
    float angle = 0;
    float strength = 0;
    float currentDragRatio = 0.5f;
    Scheduler::Task enableTask;
};
