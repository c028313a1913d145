#pragma once

#include "Fields.h"

// The parts of a sprite that keep their size when it is stretched, as shares of its height and width.
struct SpriteSliceBorders {
    void Describe(Fields& fields) { FIELDS(borderTop, borderBottom, borderLeft, borderRight); }

    float borderTop = 0.5f;
    float borderBottom = 0.5f;
    float borderLeft = 0.5f;
    float borderRight = 0.5f;
};
