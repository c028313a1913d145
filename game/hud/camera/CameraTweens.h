#pragma once

#include "Tweener.h"

class CameraController;

// The tweens of the battle camera: they move in the fixed step, like the battle.
class CameraTweener : public TweenerBase {
protected:
    void FixedUpdate() override;
    CameraController& Controller() const;
};

// Whatever else moves the camera meanwhile stays on top of the way.
class CameraTweenPosition : public CameraTweener {
public:
    Vector2 beginPosition{0.0f};
    Vector2 endPosition{1.0f};

    static CameraTweenPosition* SetPosition(SceneObject& camera, Vector2 position, float duration);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;

private:
    Vector2 previousPosition{0.0f};
};

class CameraTweenScale : public CameraTweener {
public:
    float beginScale = 1;
    float endScale = 1;

    static CameraTweenScale* SetScale(SceneObject& camera, float scale, float duration);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
