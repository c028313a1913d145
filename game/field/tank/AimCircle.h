#pragma once

#include "SceneObject.h"

class Sprite;
class TweenColor;

// The gauge around a tank that aims: an arrow along the barrel that grows and changes colour with the power, a pale one
// that keeps the aim of the last shot, one to follow in a lesson, and places for labels beside the barrel.
class AimCircle : public Component {
public:
    void Describe(Fields& fields);

    Color maxDragColor, eightyPercentColor, fiftyPercentColor, minDragColor;
    std::vector<Ref<Sprite>> currentTrajectorySprites, previousTrajectorySprites, tutorialTrajectorySprites;
    Ref<SceneObject> currentTrajectoryObject, previousTrajectoryObject, tutorialTrajectoryObject;
    Ref<TweenColor> tutorialTrajectoryTweenColor;
    Ref<Sprite> aimCircle;                                // the circle itself
    Ref<Transform> targetInfTrajectoryObject;             // turns with the arrow, and carries...
    Ref<Transform> targetInfoPoint, targetInfoFlipPoint;  // ... the places of labels: one is active, by the tank's face
    Ref<Transform> weaponStopTransform;                   // on the barrel's axis

    // Degrees of the barrel, and the power from 0 to 1.
    void SetAim(float angle, float dragRatio);
    void SetPrevious();
    void SetTutorial(float angle, float dragRatio);
    // Whether the aim is close to the one of the lesson: then it takes that.
    bool AimEqualTutorial();
    // Degrees of the arrow, which is drawn upwards, and of the circle.
    void SetAngle(float angle);
    void SetAimCircle(float angle);
    void SetIsFlipped(bool value);

    float CurrentDragRatio() const { return currentDragRatio; }
    Vector2 LastStretchVector() const { return lastStretchVector; }
    // Keeps its length, along the arrow.
    void SetLastStretchVector(Vector2 value);

protected:
    void Start() override;

private:
    Color ColorOf(float dragRatio) const;
    float ArrowAngle() const { return currentTrajectoryObject->GetTransform().LocalAngle(); }
    void UpdateTargetInfoPointsAngls();

    float currentDragRatio = 0.5f;
    float tutorialDragRatio = 0;
    Vector2 lastStretchVector{57, 57.9f};
};
