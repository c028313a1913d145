#pragma once

#include <vector>

#include "Color.h"

// Colours that blend into each other along a line.
class Gradient {
public:
    struct ColorKey {
        float time = 0;
        Color color;  // its alpha counts as well
    };

    Gradient() = default;
    explicit Gradient(std::vector<ColorKey> keys);

    // White without keys.
    Color Evaluate(float time) const;

    const std::vector<ColorKey>& Keys() const { return keys; }

private:
    std::vector<ColorKey> keys;
};
