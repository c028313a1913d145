#pragma once

#include "GUILayoutCell.h"
#include "Tweener.h"

// Widens or narrows a cell, and lays out its neighbours with it.
class TweenGUICellSize : public Tweener {
public:
    void Describe(Fields& fields);

    Ref<GUILayoutCell> target;
    float beginSize = 0;
    float endSize = 0;

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
