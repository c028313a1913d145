#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Fields.h"

// Named groups of objects: what a camera shows, a ray meets or a body touches. Each object has its own.
class Layers {
public:
    static constexpr int MOST = 32;  // as many as a mask has bits

    // A new name takes the next free number; "Default" is 0.
    static int Index(std::string_view name);
    static const std::string& Name(int index);
};

struct LayerMask {
    uint32_t bits = 0;

    LayerMask() = default;
    constexpr explicit LayerMask(uint32_t bits) : bits(bits) {}
    LayerMask(std::initializer_list<std::string_view> names);

    static constexpr LayerMask All() { return LayerMask(~0u); }
    bool Has(int layer) const { return (bits >> layer & 1u) != 0; }
    bool operator==(const LayerMask&) const = default;
};

// ["Terrain", "Tank"], or "All".
template <>
struct FieldType<LayerMask> : PlainFieldType<LayerMask> {};
