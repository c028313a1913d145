/*
 * Chains pulses of one tween: Play starts the first, and BounceDone, called when the tween
 * arrives, starts the next through Bounce as long as loopBounce and isActive hold. isActive
 * outlives a disable, so OnDisable can halt the tween and OnEnable can let it go on.
 */
#include "GUIBounceControl.h"

#include "Random.h"
#include "Time.h"

COMPONENT(GUIBounceControl);

void GUIBounceControl::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(bounceTween, duration, loopBounce, startDelay, middleDelay, randomMiddleDelay, randomMiddleDelayPercent,
           bounceSessionTime, bounceSessionDelay);
}

TweenScale& GUIBounceControl::BounceTween() {
    if (!bounceTween) {
        bounceTween = Owner().GetOrAdd<TweenScale>();
    }
    return *bounceTween;
}

void GUIBounceControl::Play() {
    BounceTween().duration = duration;
    sessionTime = 0;
    isActive = true;
    Bounce(startDelay);
}

void GUIBounceControl::Bounce(float delay) {
    BounceTween().SetBeginStateImmediately();
    BounceTween().SetEndState(delay, [this] { BounceDone(); });
}

void GUIBounceControl::BounceDone() {
    if (!isActive || !loopBounce || !Owner().IsActive()) {
        isActive = false;
        return;
    }
    // On an inactive object the tween arrives at once and calls back, so another Bounce here would
    // recurse without end.
    if (!Owner().IsActiveInHierarchy()) {
        return;
    }
    // With 20 percent, a middleDelay of 2 s becomes 1.6 to 2.4 s.
    const float variance =
        randomMiddleDelay ? Random::Range(-randomMiddleDelayPercent, randomMiddleDelayPercent) / 100 : 0.0f;
    float delay = middleDelay * (1 + variance);
    if (bounceSessionTime > 0 && sessionTime > bounceSessionTime) {
        delay += bounceSessionDelay;
        // Starts below zero so that the pause doesn't count: after a pause of 5 s the time is back
        // at about 0.
        sessionTime = -bounceSessionDelay;
    }
    Bounce(delay);
}

// Without immediately, the pulse under way plays to its end, and BounceDone then starts no other.
void GUIBounceControl::Stop(bool immediately) {
    isActive = false;
    if (immediately) {
        BounceTween().SetOnFinishedDelegate({});
        BounceTween().SetBeginStateImmediately();
        // The jump to the begin state doesn't stop a running tween, so this has to.
        BounceTween().SetEnabled(false);
    }
}

void GUIBounceControl::OnEnable() {
    if (isActive) {
        BounceTween().SetEnabled(true);
    }
}

void GUIBounceControl::Update() { sessionTime += isActive ? Time::Delta() : 0.0f; }

void GUIBounceControl::OnDisable() {
    if (isActive) {
        BounceTween().SetEnabled(false);
    }
}

void GUIBounceControl::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
    Play();
}

void GUIBounceControl::BeginHide(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginHide(std::move(onFinished), immediately, delay);
    Stop(immediately);
}
