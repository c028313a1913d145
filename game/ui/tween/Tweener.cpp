/*
 * Moves a factor between 0 and 1 over time and hands the eased result to TweenUpdateRuntime, which
 * the derived kinds implement. Run sets the delay, the callback and the direction and enables the
 * component; from then on Update calls Advance, which steps the factor, fires the timed callbacks
 * and samples. Being enabled is what it means to run, so a finished run with Style::Once disables
 * the component. The Immediately methods sample without touching the enabled state or the
 * direction.
 */
#include "Tweener.h"

#include "Time.h"

void TweenerBase::Describe(Fields& fields) {
    FIELDS(method, style, animationCurve, useCurve, ignoreTimeScale, duration, steeperCurves, invokeWhenFinished,
           shouldSetBeginStateAtStart, notUsedForScreenAnimatingCondition);
    fields.AddFunction("SetBeginStateDefault", this, &TweenerBase::SetBeginStateDefault);
    fields.AddFunction("SetEndStateDefault", this, &TweenerBase::SetEndStateDefault);
}

void TweenerBase::Awake() {
    if (shouldSetBeginStateAtStart) {
        SetBeginStateImmediately();
    }
    SetEnabled(false);
}

std::string TweenerBase::TargetName() const { return Owner().name; }

bool TweenerBase::IsBeginStateSet() const { return !IsEnabled() && factor < TWEEN_FACTOR_EPSILON; }

bool TweenerBase::IsEndStateSet() const { return !IsEnabled() && factor > 1 - TWEEN_FACTOR_EPSILON; }

// The speed is cached and worked out anew when a duration changes: 0.5 s at scale 1 gives 2 a
// second. A total of zero or less gives 10000, so one ordinary frame carries the factor the whole
// way.
float TweenerBase::AmountPerDelta() {
    if (duration != cachedDuration || scaleDuration != cachedScaleDuration) {
        cachedDuration = duration;
        cachedScaleDuration = scaleDuration;
        const float seconds = duration * scaleDuration;
        amountPerDelta = seconds > 0 ? 1 / seconds : 10000.0f;
    }
    return isReversed ? -amountPerDelta : amountPerDelta;
}

void TweenerBase::SetDelay(float seconds) {
    delay = seconds;
    // The next Advance then counts the delay from its own time, not from this call.
    started = false;
}

void TweenerBase::Play(bool forward) {
    isReversed = !forward;
    SetEnabled(true);
}

void TweenerBase::ResetTween(bool isFinished) {
    factor = isReversed ? 1.0f : 0.0f;
    Sample(factor, isFinished);
}

void TweenerBase::Run(bool forward, float seconds, TweenCallback onFinished) {
    if (!Owner().IsActiveInHierarchy()) {
        // Here the delay is dropped and the callback is called within this call; OnFinished keeps
        // what it held.
        forward ? SetEndStateImmediately() : SetBeginStateImmediately();
        onFinished(*this);
        return;
    }
    SetDelay(seconds);
    OnFinished = std::move(onFinished);
    Play(forward);
}

void TweenerBase::SetBeginState(float seconds, TweenCallback onFinished) { Run(false, seconds, std::move(onFinished)); }

void TweenerBase::SetEndState(float seconds, TweenCallback onFinished) { Run(true, seconds, std::move(onFinished)); }

void TweenerBase::SetBeginStateImmediately() {
    factor = 0;
    Sample(factor, true);
}

void TweenerBase::SetEndStateImmediately() {
    factor = 1;
    Sample(factor, true);
}

void TweenerBase::AddTimedCallback(const std::string& key, float time, TweenCallback call) {
    AddTimedCallback(key, {std::move(call), time});
}

void TweenerBase::AddTimedCallback(const std::string& key, TimedCallback call) {
    const auto isSame = [&](const auto& entry) { return entry.first == key; };
    if (!key.empty() && call.callback && std::ranges::none_of(timedCallbacks, isSame)) {
        timedCallbacks.emplace_back(key, std::move(call));
    }
}

void TweenerBase::RemoveTimedCallback(const std::string& key) {
    std::erase_if(timedCallbacks, [&](const auto& entry) { return entry.first == key; });
}

void TweenerBase::CallTimedCallbacks(float from, float to) {
    // The callbacks may change the list.
    for (size_t i = 0; i < timedCallbacks.size(); ++i) {
        const TimedCallback& timed = timedCallbacks[i].second;
        // Going backwards, from is the larger, so nothing fires. The factor is not clamped yet, so
        // a time of 1 can still fire when a step goes past the end.
        if (from < timed.time && timed.time < to) {
            timed.callback(*this);
        }
    }
}

void TweenerBase::Advance(float now, float delta) {
    if (!started) {
        started = true;
        startTime = now + delay;
    }
    if (now < startTime) {
        return;
    }
    const float step = AmountPerDelta();
    const float former = factor;
    factor += delta * step;
    CallTimedCallbacks(former, factor);

    if (style == Style::Once) {
        // A factor of exactly 1 still counts as under way; the run ends with the step that goes
        // beyond.
        if (factor >= 0 && factor <= 1) {
            Sample(factor, false);
            return;
        }
        factor = Clamp01(factor);
        Sample(factor, true);
        // Before the callbacks, which may start it again.
        SetEnabled(false);
        OnFinished(*this);
        invokeWhenFinished.Call();
        return;
    }
    if (style == Style::PingPong && (factor > 1 || factor < 0)) {
        // Folds the overshoot back inside: 1.2 becomes 0.8, and -0.2 becomes 0.2.
        factor = factor > 1 ? 1 - (factor - std::floor(factor)) : -factor - std::floor(-factor);
        amountPerDelta = -step;
    } else if (factor > 1 && step > 0) {
        factor -= std::floor(factor);
    } else if (factor < 0) {
        factor = 1 - factor;
    }
    Sample(factor, false);
}

void TweenerBase::Sample(float value, bool isFinished) {
    float eased = Ease(method, steeperCurves, Clamp01(value));
    // The curve is given the eased value, not the raw factor, so one shape works on top of the
    // other.
    if (useCurve && !animationCurve.IsEmpty()) {
        eased = animationCurve.Evaluate(eased);
    }
    TweenUpdateRuntime(eased, isFinished);
}

void Tweener::Update() {
    // Time and delta must come from the same clock, as startTime is kept in it; changing
    // ignoreTimeScale during a delay would compare two clocks.
    Advance(ignoreTimeScale ? Time::RealNow() : Time::Now(), ignoreTimeScale ? Time::UnscaledDelta() : Time::Delta());
}
