/*
 * Moves the tweens and child controls of a control towards shown or hidden and calls back when
 * they have arrived. Show and Hide record the direction and pass on to the virtual BeginShow and
 * BeginHide, which start each part with its own delay and queue the callback. A single routine
 * polls until nothing is animating, empties the queue, and finally switches off an object that
 * ended hidden and shrunk. An immediate hide bypasses the routine and calls back directly.
 */
#include "GUIControl.h"

#include "Random.h"

COMPONENT(GUIControl);

// A control that has shrunk below this is switched off when it is hidden.
static constexpr float VISIBLE_SCALE = 0.01f;
static constexpr float CHECK_INTERVAL = 0.1f;

void GUIControl::ShowableObject::Describe(Fields& fields) {
    FIELDS(showDelay, showDelayVariance, hideDelay, hideDelayVariance);
}

void GUIControl::TweenData::Describe(Fields& fields) {
    ShowableObject::Describe(fields);
    FIELDS(tween, showDurationScale, hideDurationScale);
}

void GUIControl::ControlData::Describe(Fields& fields) {
    ShowableObject::Describe(fields);
    FIELDS(control);
}

void GUIControl::Describe(Fields& fields) {
    FIELDS(tweensData, controlsData, deactivateOnHideObjects, notUsedForScreenAnimatingCondition,
           isAnimatingIgnoreTimeScale);
}

// A delay of 0.5 with a variance of 0.2 gives 0.4 to 0.6. A variance of more than twice the delay
// can make the result negative.
static float Vary(float delay, float variance) { return delay + Random::Range(-variance / 2, variance / 2); }

void GUIControl::Show(Callback onFinished, bool immediately, float delay) {
    isLeaving = false;
    BeginShow(std::move(onFinished), immediately, delay);
}

void GUIControl::Hide(Callback onFinished, bool immediately, float delay) {
    isLeaving = true;
    BeginHide(std::move(onFinished), immediately, delay);
}

static void CallAll(const std::vector<GUIControl::Callback>& callbacks) {
    for (const GUIControl::Callback& callback : callbacks) {
        if (callback) {
            callback();
        }
    }
}

void GUIControl::BeginShow(Callback onFinished, bool immediately, float delay) {
    Owner().SetActive(true);
    for (const Ref<SceneObject>& object : deactivateOnHideObjects) {
        if (object) {
            object->SetActive(true);
        }
    }
    // The object was just activated, but it may still lie below an inactive one. Its tweens then
    // jump to their end instead of animating.
    immediately = immediately || !Owner().IsActiveInHierarchy();
    for (const TweenData& data : tweensData) {
        if (!data.tween) {
            continue;
        }
        if (immediately) {
            data.tween->SetEndStateImmediately();
            data.tween->SetEnabled(false);
        } else {
            data.tween->scaleDuration = data.showDurationScale;
            // An animated show starts over from the begin state, even if the control was already
            // partly shown.
            data.tween->SetBeginStateImmediately();
            data.tween->SetEndState(Vary(data.showDelay, data.showDelayVariance) + delay);
        }
    }
    for (const ControlData& data : controlsData) {
        if (data.control) {
            // Children get this control's delay on top of their own but no callback: their arrival
            // is noticed through IsShown and IsHidden.
            data.control->Show({}, immediately, Vary(data.showDelay, data.showDelayVariance) + delay);
        }
    }
    if (Owner().IsActiveInHierarchy()) {
        CallWhenSettled(std::move(onFinished));
    }
}

void GUIControl::BeginHide(Callback onFinished, bool immediately, float delay) {
    immediately = immediately || !Owner().IsActiveInHierarchy();
    for (const TweenData& data : tweensData) {
        if (!data.tween) {
            Log::Warning("{}: Tween on GUIControl component not set!", Owner().name);
        } else if (immediately) {
            data.tween->SetBeginStateImmediately();
            data.tween->SetEnabled(false);
        } else {
            data.tween->scaleDuration = data.hideDurationScale;
            data.tween->SetBeginState(Vary(data.hideDelay, data.hideDelayVariance) + delay);
        }
    }
    for (const ControlData& data : controlsData) {
        if (data.control) {
            data.control->Hide({}, immediately, Vary(data.hideDelay, data.hideDelayVariance) + delay);
        } else {
            Log::Warning("{}: Child control on GUIControl component not set!", Owner().name);
        }
    }
    if (!immediately) {
        CallWhenSettled(std::move(onFinished));
        return;
    }
    DeactivateObjectsToHide();
    // Callbacks still queued from an earlier Show or Hide are called here too, ahead of this one.
    waiting.push_back(std::move(onFinished));
    // The queue is emptied before the calls, so a callback can start another Show or Hide without
    // changing the list that is being walked.
    CallAll(std::exchange(waiting, {}));
}

// One routine for all: a popup that switches itself off in its callback would end the others'.
void GUIControl::CallWhenSettled(Callback onFinished) {
    waiting.push_back(std::move(onFinished));
    if (!animation.IsRunning()) {
        animation = StartRoutine(StartAnimation());
    }
}

Routine GUIControl::StartAnimation() {
    // A callback may queue another one by showing or hiding the control again; the loop then waits
    // for that change to settle as well.
    while (!waiting.empty()) {
        while (IsAnimating()) {
            // Arrival is only checked every 0.1 seconds, so callbacks can come about that much
            // late.
            co_await (isAnimatingIgnoreTimeScale ? RealSeconds(CHECK_INTERVAL) : Seconds(CHECK_INTERVAL));
        }
        CallAll(std::exchange(waiting, {}));
    }
    // The control may have been shown, or its callbacks may have destroyed it or begun to show it
    // again. In these cases it must not be switched off below.
    if (IsDestroyed() || !IsHidden()) {
        co_return;
    }
    DeactivateObjectsToHide();
    const Vector3 scale = GetTransform().LocalScale();
    // One shrunken axis is enough. A control that hides by moving away at a scale of 1 stays
    // active.
    if (scale.x < VISIBLE_SCALE || scale.y < VISIBLE_SCALE) {
        Owner().SetActive(false);
    }
}

bool GUIControl::IsEverything(bool (Tweener::*isTweenThere)() const, bool (GUIControl::*isControlThere)() const) const {
    const auto isThere = [](const auto& part, auto test) {
        // Parts that are unset or not waited for pass both tests, so they don't hold up the
        // callbacks.
        return !part || part->notUsedForScreenAnimatingCondition || (*part.*test)();
    };
    return std::ranges::all_of(tweensData, [&](const TweenData& data) { return isThere(data.tween, isTweenThere); }) &&
           std::ranges::all_of(controlsData,
                               [&](const ControlData& data) { return isThere(data.control, isControlThere); });
}

float GUIControl::Duration(float ShowableObject::*delay, float TweenData::*scale,
                           float (GUIControl::*ofControl)() const) const {
    float longest = 0;
    for (const TweenData& data : tweensData) {
        // The parts run side by side, so the longest one counts. A delay of 0.2 and a tween of 0.5
        // seconds at a scale of 2 give 1.2.
        longest = std::max(longest, data.tween ? data.*delay + data.tween->duration * data.*scale : 0.0f);
    }
    for (const ControlData& data : controlsData) {
        longest = std::max(longest, data.control ? data.*delay + (*data.control.*ofControl)() : 0.0f);
    }
    return longest;
}

// Goes down through the child controls recursively. Neither the tweens' states nor
// deactivateOnHideObjects are touched.
void GUIControl::SetControlActive(bool isActive) {
    Owner().SetActive(isActive);
    for (const TweenData& data : tweensData) {
        if (data.tween) {
            data.tween->Owner().SetActive(isActive);
        }
    }
    for (const ControlData& data : controlsData) {
        if (data.control) {
            data.control->SetControlActive(isActive);
        }
    }
}

void GUIControl::DeactivateObjectsToHide() {
    for (const Ref<SceneObject>& object : deactivateOnHideObjects) {
        if (object) {
            object->SetActive(false);
        }
    }
}
