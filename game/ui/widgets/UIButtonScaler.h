#pragma once

#include "CurvesData.h"
#include "SpriteUIItem.h"
#include "TouchArea.h"
#include "TweenEasing.h"

// Squashes a button while it is pressed. Its touch area keeps its size.
class UIButtonScaler : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> myItem;  // that of its object without one
    Vector3 downScale{0.9f};
    Vector3 upScale{1.0f};
    bool cachedUpScaleOnAwake = true;  // takes the scale that the object has at first for the one at rest
    float downDuration = 0.1f;
    float upDuration = 0.5f;
    Method downMethod = Method::Linear;
    Method upMethod = Method::Linear;
    bool useDownCurve = true;
    bool useUpCurve = true;
    Curve downCurve = CurvesData::DefaultCurve();
    Curve upCurve = CurvesData::DefaultCurve();
    bool useOnReleaseInsteadOfOnUp = false;
    bool isIgnoringTimeScale = false;
    bool isScaleBoxCollider = false;  // the touch area is squashed as well

    void ButtonDown();
    void ButtonUp();

    Vector3 LocalScale() const { return GetTransform().LocalScale(); }
    void SetLocalScale(const Vector3& scale);

protected:
    void Awake() override;
    void OnEnable() override;

private:
    // What happens on the way to one of the two scales.
    struct Way {
        Vector3 scale;
        float duration;
        Method method;
        Curve curve;
    };
    void Go(Way way);
    Routine Follow(Way way);

    RoutineHandle running;
    Vector2 areaSize{0.0f};  // at rest
    Vector2 scaledAreaSize{0.0f};
};
