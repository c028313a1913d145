#pragma once

#include "ResultSlot.h"

// The same row for a long list: after a moment everything stands there at once.
class ResultSlotPortrait : public ResultSlot {
public:
    void Describe(Fields& fields);

    float progressBarActivationTime = 0.5f;  // seconds

protected:
    Routine ShowRoutine(float share, bool isExplode, bool isMostValuablePlayer) override;
};
