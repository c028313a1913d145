/*
 * Colours as floats for calculating and as bytes for storing, which turn into each other without a
 * cast. Sums and products of floats may leave the range from 0 to 1; only the way to bytes cuts
 * them off.
 */
#pragma once

#include <cstdint>

#include "Math.h"

// Straight (not premultiplied) alpha, each part 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    bool operator==(const Color&) const = default;
};

inline Color operator*(const Color& c, const Color& d) { return {c.r * d.r, c.g * d.g, c.b * d.b, c.a * d.a}; }
inline Color operator*(const Color& c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
// Alpha is added as well: two opaque colours give an alpha of 2.
inline Color operator+(const Color& c, const Color& d) { return {c.r + d.r, c.g + d.g, c.b + d.b, c.a + d.a}; }
inline Color operator-(const Color& c, const Color& d) { return {c.r - d.r, c.g - d.g, c.b - d.b, c.a - d.a}; }

// To be applied once only, as each further time darkens a translucent colour again.
inline Color Premultiplied(const Color& color) {
    return {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
}

struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    Color32() = default;
    Color32(uint8_t red, uint8_t green, uint8_t blue, uint8_t alpha = 255) : r(red), g(green), b(blue), a(alpha) {}
    Color32(const Color& c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    bool operator==(const Color32&) const = default;

private:
    // The half rounds, as the cast cuts off: 0.5 gives 127.5 and so 128.
    static uint8_t Byte(float part) { return static_cast<uint8_t>(Clamp01(part) * 255.0f + 0.5f); }
};
