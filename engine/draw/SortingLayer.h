#pragma once

#include <string>
#include <vector>

#include "Fields.h"

// A named layer of drawing. Within one, the sorting order counts, then the distance.
class SortingLayer {
public:
    // All layers from the back to the front. A name that isn't among them counts as "Default".
    static void SetOrder(const std::vector<std::string>& names);

    SortingLayer() = default;
    SortingLayer(const std::string& name);
    SortingLayer(const char* name) : SortingLayer(std::string(name)) {}

    const std::string& Name() const;
    // Counted from the back.
    int Place() const { return places[static_cast<size_t>(number)]; }
    bool operator==(const SortingLayer&) const = default;

private:
    // Each name that was ever used has its number.
    static inline std::vector<int> places{0};

    int number = 0;
};

template <>
struct FieldType<SortingLayer> : PlainFieldType<SortingLayer> {};
