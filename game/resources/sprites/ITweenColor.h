#pragma once

#include "Color.h"

// What has a colour that a tween may change: sprites, texts and drawn shapes.
class ITweenColor {
public:
    virtual ~ITweenColor() = default;

    virtual Color GetColor() const = 0;
    virtual void SetColor(const Color& color) = 0;
};
