#pragma once

#include "SceneObject.h"

// Two rings beside a weapon that is being weighed: what its blow reaches, and where it is worst.
class VisualDamageForSettings : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> damageCircle, damageCircleCritical;

    // Times their present size.
    void SetDamageCircles(float damageCircleScale, float damageCircleCriticalScale);
};
