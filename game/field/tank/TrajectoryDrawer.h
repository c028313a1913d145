#pragma once

#include "IArmedWeapon.h"
#include "SceneObject.h"
#include "Scheduler.h"
#include "TankEngine.h"

class Sprite;

// The dots that show where a shot will fly: they lie on its path, drift along it, and grow in number with the power. A
// lesson adds a second row, which the player shall follow.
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
    Color colorForPrevDots, tutorialColor;  // of the dots to follow: until the aim is theirs, and then

    void SetParentTank(Tank* tank);
    void SetParentTankWeaponFlyType(WeaponFlyType type) { flyType = type; }
    float CurrentDragRatio() const { return live.ratio; }

    // The angle in radians, and the speed at full power in units a second.
    void UpdateTrajectory(float angle, float strength, float ratio);
    // In degrees, and metres a second.
    void SetAim(float degrees, float ratio, float maxVelocity);
    void RefreshAim();  // of a shell as fast as most
    void SetTrajectoryActive(bool isActive) { Owner().SetActive(isActive); }
    void CustomUpdate(float deltaTime);
    // A new aim shows the dots again at once.
    void ShowDots();

    // The shot to follow: its angle in radians, its speed, and the power that it takes.
    void SetTutorialTrajectory(float angle, float strength, float ratio);
    void SetTutorialTrajectoryActive(bool isActive);
    // Whether the aim is the one to follow. Shows it, too: look at it again and again.
    bool AimEqualTutorial();
    void ResetDotColors() { guide.color = Color(); }
    // The present aim becomes the one to follow.
    void CreateNewDots();

protected:
    void OnEnable() override;

private:
    void TankEngine_OnMovingStateChanged(Tank* tank, MovingState state);
    struct Row {
        std::vector<Ref<Sprite>> dots;
        Color color;
        bool isShown = true;
        int count = 0;
        float timeOffset = 0;  // the share of the next dot
        float angle = 0;
        float strength = 0;
        float ratio = 0.5f;
    };

    void CreateDots(Row& row);
    void SetShot(Row& row, float angle, float strength, float ratio) const;
    void PlaceDots(const Row& row) const;
    void PlaceDot(const Row& row, Sprite& dot, int index) const;
    void LightUp();

    Ref<Tank> parentTank;
    WeaponFlyType flyType = WeaponFlyType::PhysicalArc;
    Row live;
    Row guide{.isShown = false};
    bool wasAimRight = false;
    float moveTimeOffset = 0;  // how far the dots have drifted, 0 to 1
    Scheduler::Task enableTask;
};
