#pragma once

#include "ITouchGate.h"
#include "Tweener.h"

// A piece of the interface that comes and goes: a screen, a popup, or a panel inside of one. Its tweens carry it from
// hidden (their begin) to shown (their end) and back; further controls come and go with it. Nothing in it can be
// touched from the moment in which it begins to go: a second tap doesn't do the same once more.
//
// A control needs at least one tween: without any it counts as hidden and shown at once.
class GUIControl : public Component, public ITouchGate {
public:
    using Callback = std::function<void()>;

    // Seconds after the control itself begins; each time up to half of the variance more or less.
    struct ShowableObject {
        void Describe(Fields& fields);
        float showDelay = 0;
        float showDelayVariance = 0;
        float hideDelay = 0;
        float hideDelayVariance = 0;
    };
    struct TweenData : ShowableObject {
        void Describe(Fields& fields);
        Ref<Tweener> tween;
        float showDurationScale = 1;
        float hideDurationScale = 1;
    };
    struct ControlData : ShowableObject {
        void Describe(Fields& fields);
        Ref<GUIControl> control;
    };

    void Describe(Fields& fields);

    std::vector<TweenData> tweensData;
    std::vector<ControlData> controlsData;
    std::vector<Ref<SceneObject>> deactivateOnHideObjects;  // there only while the control is
    bool notUsedForScreenAnimatingCondition = false;        // the control above doesn't wait for it
    bool isAnimatingIgnoreTimeScale = false;                // calls back also while the game stands still

    // The callback comes when everything has arrived; never for a control that can't be seen, because something above
    // it is inactive, and is shown.
    void Show(Callback onFinished = {}, bool immediately = false, float delay = 0);
    void ShowImmediately() { Show({}, true); }
    void Hide(Callback onFinished = {}, bool immediately = false, float delay = 0);
    void HideImmediately() { Hide({}, true); }

    bool IsShown() const { return IsEverything(&Tweener::IsEndStateSet, &GUIControl::IsShown); }
    bool IsHidden() const { return IsEverything(&Tweener::IsBeginStateSet, &GUIControl::IsHidden); }
    bool IsOpenToTouches() const override { return !isLeaving; }
    bool IsAnimating() const { return !IsHidden() && !IsShown(); }
    // Seconds without the variances.
    float ShowDuration() const {
        return Duration(&ShowableObject::showDelay, &TweenData::showDurationScale, &GUIControl::ShowDuration);
    }
    float HideDuration() const {
        return Duration(&ShowableObject::hideDelay, &TweenData::hideDurationScale, &GUIControl::HideDuration);
    }

    // The objects of all its tweens and controls, without any animation.
    void ActivateControl() { SetControlActive(true); }
    void DeactivateControl() { SetControlActive(false); }

protected:
    // What Show and Hide do. Controls that do more extend these.
    virtual void BeginShow(Callback onFinished, bool immediately, float delay);
    virtual void BeginHide(Callback onFinished, bool immediately, float delay);

private:
    void CallWhenSettled(Callback onFinished);
    Routine StartAnimation();
    void SetControlActive(bool isActive);
    void DeactivateObjectsToHide();
    bool IsEverything(bool (Tweener::*isTweenThere)() const, bool (GUIControl::*isControlThere)() const) const;
    float Duration(float ShowableObject::*delay, float TweenData::*scale, float (GUIControl::*ofControl)() const) const;

    bool isLeaving = false;         // or gone
    std::vector<Callback> waiting;  // until everything has arrived
    RoutineHandle animation;
};
