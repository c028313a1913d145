#pragma once

#include "SceneObject.h"

// Scales its object with the window: what was laid out for 2208 x 1242 reference pixels fits into any other, or fills
// it.
class WindowFitter : public Component {
public:
    void Describe(Fields& fields);

    bool isFilling = false;

protected:
    void OnEnable() override;

private:
    void Fit();
};
