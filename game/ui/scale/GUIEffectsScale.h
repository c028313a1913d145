#pragma once

#include "SceneObject.h"

// Fits an effect that was made for the battle to the size of the interface, once.
class GUIEffectsScale : public Component {
public:
    void Describe(Fields& fields);

    bool isZScale = true;
    bool isChildrenPositionScale = true;  // else its parts stay where they are

    void Scale();

protected:
    void Awake() override { Scale(); }
};
