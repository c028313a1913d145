/*
 * Moves the scale of a button between two values as its item is pressed and let go. Both events go
 * through Go, which ends the running movement, so that two never pull at the same scale. Follow
 * starts from the scale of the moment, and a press cut short turns back without a jump.
 */
#include "UIButtonScaler.h"

#include "SizeSetter.h"
#include "Time.h"

COMPONENT(UIButtonScaler);

void UIButtonScaler::Describe(Fields& fields) {
    FIELDS(myItem, downScale, upScale, cachedUpScaleOnAwake, downDuration, upDuration, downMethod, upMethod,
           useDownCurve, useUpCurve, downCurve, upCurve, useOnReleaseInsteadOfOnUp, isIgnoringTimeScale,
           isScaleBoxCollider);
}

void UIButtonScaler::Awake() {
    if (cachedUpScaleOnAwake) {
        if (SizeSetter* const setter = Get<SizeSetter>()) {
            // Has to run before the scale is read as the one at rest.
            setter->Init();
        }
        upScale = LocalScale();
    }
}

void UIButtonScaler::OnEnable() {
    SpriteUIItem* const item = myItem ? myItem.Get() : Get<SpriteUIItem>();
    if (!item) {
        Log::Error("{}: there is no item whose presses could squash it", Owner().name);
        return;
    }
    Listen(item->OnDown, &UIButtonScaler::ButtonDown);
    Listen(useOnReleaseInsteadOfOnUp ? item->OnRelease : item->OnUp, &UIButtonScaler::ButtonUp);
    SetLocalScale(upScale);
}

void UIButtonScaler::ButtonDown() { Go({downScale, downDuration, downMethod, useDownCurve ? downCurve : Curve()}); }

void UIButtonScaler::ButtonUp() { Go({upScale, upDuration, upMethod, useUpCurve ? upCurve : Curve()}); }

void UIButtonScaler::Go(Way way) {
    StopRoutine(running);
    if (way.duration > 0 && Owner().IsActiveInHierarchy()) {
        running = StartRoutine(Follow(std::move(way)));
    } else {
        // Without a duration, or on an inactive object, the scale is set at once.
        SetLocalScale(way.scale);
    }
}

Routine UIButtonScaler::Follow(Way way) {
    const Vector3 from = LocalScale();
    for (float elapsedTime = 0; elapsedTime < way.duration;) {
        const float eased = Ease(way.method, true, elapsedTime / way.duration);
        // The curve gets the eased share of the time, not the time itself.
        SetLocalScale(LerpUnclamped(from, way.scale, way.curve.IsEmpty() ? eased : way.curve.Evaluate(eased)));
        co_await NextFrame();
        elapsedTime += isIgnoringTimeScale ? Time::UnscaledDelta() : Time::Delta();
    }
    SetLocalScale(way.scale);
}

void UIButtonScaler::SetLocalScale(const Vector3& scale) {
    GetTransform().SetLocalScale(scale);
    TouchArea* const area = Get<TouchArea>();
    if (area && !isScaleBoxCollider) {
        // Another size than the last one from here comes from a layout.
        areaSize = area->size == scaledAreaSize ? areaSize : area->size;
        // The size is divided by the scale to cancel it: an area of 180 at a scale of 0.9 is set
        // to 200.
        scaledAreaSize = area->size = areaSize / (scale.x == 0 ? 1.0f : std::abs(scale.x));
    }
}
