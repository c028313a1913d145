#pragma once

#include "GUIControl.h"
#include "TweenScale.h"

// A control that pulses while it is shown: once, or again and again with pauses in between.
class GUIBounceControl : public GUIControl {
public:
    void Describe(Fields& fields);

    Ref<TweenScale> bounceTween;  // of one pulse; its own one where none is named
    float duration = 0.8f;        // seconds
    bool loopBounce = false;
    float startDelay = 0, middleDelay = 0;
    bool randomMiddleDelay = false;
    float randomMiddleDelayPercent = 0;
    float bounceSessionTime = -1;  // after so many seconds...
    float bounceSessionDelay = 0;  // ... a longer pause

    void Play();
    void SetLoop(bool looped) { loopBounce = looped; }
    void Stop(bool immediately);
    TweenScale& BounceTween();
    bool IsActive() const { return isActive; }

protected:
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    void Bounce(float delay);
    void BounceDone();

    bool isActive = false;
    float sessionTime = 0;
};
