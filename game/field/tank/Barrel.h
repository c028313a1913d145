#pragma once

#include "Component.h"

class Tank;

// Lets the tank's aim follow whatever turns its barrel.
class Barrel : public Component {
public:
    void Describe(Fields&) {}

    float AngleForTargeting = 0;  // the aim that was asked for last

    // Over the top, as far as the barrel reaches.
    void Rotate(float angle);

protected:
    void FixedUpdate() override;

private:
    Tank& Owned() const;

    bool wasTurning = false;
};
