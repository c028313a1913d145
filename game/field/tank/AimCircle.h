#pragma once

#include "SceneObject.h"

class Sprite;

// The gauge around a tank that aims: an arrow along the barrel that grows and changes colour with the power, and a pale
// one that keeps the aim of the last shot.
class AimCircle : public Component {
public:
    void Describe(Fields& fields);

    Color maxDragColor, eightyPercentColor, fiftyPercentColor, minDragColor;
    std::vector<Ref<Sprite>> currentTrajectorySprites;
    std::vector<Ref<Sprite>> previousTrajectorySprites;
    Ref<SceneObject> currentTrajectoryObject;
    Ref<SceneObject> previousTrajectoryObject;

    // Degrees of the barrel, and the power from 0 to 1.
    void SetAim(float angle, float dragRatio);
    void SetPrevious();
    float CurrentDragRatio() const { return currentDragRatio; }

protected:
    void Start() override;

private:
    Color ColorOf(float dragRatio) const;

    float currentDragRatio = 0.5f;
};
