#pragma once

#include "SceneObject.h"

// Stays where another object is, at its own depth.
class CopyPosition : public Component {
public:
    void Describe(Fields& fields);

    Ref<Transform> targetTransform;

protected:
    void Update() override;
};
