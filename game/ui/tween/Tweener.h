#pragma once

#include "CurvesData.h"
#include "InvokeData.h"
#include "SceneObject.h"
#include "TweenCallback.h"
#include "TweenEasing.h"

// Carries something from its begin state (factor 0) to its end state (factor 1) or back. It rests, disabled, until it
// is started, and again once it has arrived. Each kind knows what it carries; a class between gives the clock.
class TweenerBase : public Component, public ITweener, public ITweenerMini {
public:
    using Method = ::Method;
    enum class Style { Once, Loop, PingPong };

    static constexpr float TWEEN_FACTOR_EPSILON = 0.001f;

    void Describe(Fields& fields);

    Method method = Method::Linear;
    Style style = Style::Once;
    Curve animationCurve = CurvesData::DefaultCurve();  // shapes what the method gives
    bool useCurve = false;
    bool ignoreTimeScale = true;
    float duration = 1;       // seconds from one state to the other
    float scaleDuration = 1;  // multiplies them; screens and popups set it for each show and hide
    bool steeperCurves = true;
    InvokeData invokeWhenFinished;
    bool shouldSetBeginStateAtStart = false;
    bool notUsedForScreenAnimatingCondition = false;  // screens don't wait for it
    TweenCallback OnFinished;                         // a run with the style Once has arrived

    float Factor() const { return factor; }
    void SetDelay(float seconds);
    bool IsReversed() const { return isReversed; }
    void SetReversed(bool value) { isReversed = value; }
    // The change of the factor in a second.
    float AmountPerDelta();
    virtual std::string TargetName() const;

    // Whether it rests in that state.
    bool IsBeginStateSet() const;
    bool IsEndStateSet() const;
    bool IsRun() const { return IsEnabled(); }

    // Goes on from where it stands, without another delay.
    void Play(bool forward);
    void Reverse() { isReversed = !isReversed; }
    // Back to where the run starts, and on from there if it is running.
    void ResetTween(bool isFinished = false);
    void ResetScaleDuration() { scaleDuration = 1; }
    void SwitchOnCurve() { useCurve = true; }
    void SwitchOffCurve() { useCurve = false; }

    // Run there from where it stands. An inactive object arrives at once. The callback replaces any earlier one.
    void SetBeginState(float delay = 0, TweenCallback onFinished = {});
    void SetEndState(float delay = 0, TweenCallback onFinished = {}) override;
    void SetBeginStateDefault() { SetBeginState(); }
    void SetEndStateDefault() { SetEndState(); }
    // Jump there. A tween that is running runs on.
    void SetBeginStateImmediately() override;
    void SetEndStateImmediately();

    void SetOnFinishedDelegate(TweenCallback onFinished) override { OnFinished = std::move(onFinished); }
    void AddOnFinishedDelegate(const TweenCallback& onFinished) { OnFinished += onFinished; }
    void RemoveOnFinishedDelegate(const TweenCallback& onFinished) { OnFinished -= onFinished; }

    // Comes when a forward run passes the factor. The first callback under a key stays.
    void AddTimedCallback(const std::string& key, float time, TweenCallback call);
    void AddTimedCallback(const std::string& key, TimedCallback call);
    void RemoveTimedCallback(const std::string& key);
    void ClearAllTimedCallbacks() { timedCallbacks.clear(); }

    // The object's tween of that kind, added when it has none, back at the factor 0.
    template <class T>
    static T* InitGO(SceneObject& object) {
        T* const tween = object.GetOrAdd<T>();
        tween->factor = 0;
        return tween;
    }
    template <class T>
    static T* InitGO(SceneObject& object, float duration) {
        T* const tween = InitGO<T>(object);
        tween->duration = duration;
        return tween;
    }

protected:
    void Awake() override;

    // Starts the object's tween of a kind towards a value, from the one that holds now.
    template <class T, class Value>
    static T* RunTo(SceneObject& object, const Value& goal, float duration, Value T::*begin, Value T::*end,
                    Value (T::*current)() const) {
        T* const tween = InitGO<T>(object, duration);
        tween->*begin = (tween->*current)();
        tween->*end = goal;
        tween->Play(true);
        return tween;
    }

    // Writes the value for a factor that lies in 0 to 1, unless the curve leads out of it.
    virtual void TweenUpdateRuntime(float factor, bool isFinished) = 0;

    void Advance(float now, float delta);

private:
    void Run(bool forward, float delay, TweenCallback onFinished);
    void CallTimedCallbacks(float from, float to);
    void Sample(float value, bool isFinished);

    float factor = 0;
    float amountPerDelta = 1;
    float cachedDuration = -1;
    float cachedScaleDuration = -1;
    float delay = 0;
    float startTime = 0;
    bool started = false;
    bool isReversed = false;
    std::vector<std::pair<std::string, TimedCallback>> timedCallbacks;
};

// The tweens of the interface, which move once a frame.
class Tweener : public TweenerBase {
protected:
    void Update() override;
};
