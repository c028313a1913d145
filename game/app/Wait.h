#pragma once

#include "Component.h"

// Hides its object after a moment.
class Wait : public Component {
protected:
    void Start() override;

private:
    void ClosePanel();
};
