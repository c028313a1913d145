#pragma once

#include "Fields.h"

// The parts of a sprite that keep their size when it is stretched, as shares of its height and width.
struct SpriteSliceBorders {
    static void Describe(Fields<SpriteSliceBorders>& fields) {
        fields.Add("borderTop", &SpriteSliceBorders::borderTop);
        fields.Add("borderBottom", &SpriteSliceBorders::borderBottom);
        fields.Add("borderLeft", &SpriteSliceBorders::borderLeft);
        fields.Add("borderRight", &SpriteSliceBorders::borderRight);
    }

    float borderTop = 0.5f;
    float borderBottom = 0.5f;
    float borderLeft = 0.5f;
    float borderRight = 0.5f;
};
