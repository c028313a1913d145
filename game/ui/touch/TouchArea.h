#pragma once

#include "SceneObject.h"

// The part of an object that can be touched. It belongs to no physics: it is where its object is, at any time.
class TouchArea : public Component {
public:
    void Describe(Fields& fields);

    Vector2 size{100.0f};
    Vector2 center{0.0f};

    bool Contains(Vector2 worldPoint) const;
    // The nearest one at a point; at the same distance the one that is drawn last.
    static TouchArea* FindAt(Vector2 worldPoint, LayerMask mask);

protected:
    void OnEnable() override;
    void OnDisable() override;
};
