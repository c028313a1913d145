#pragma once

#include "Fields.h"

// A value for each of the three bands in which weapons grow: level 1, levels 2 and 3, levels 4 to 6.
template <class T>
struct LevelBands {
    void Describe(Fields& fields) { FIELDS(firstLevel, secondLevel, fourthLevel); }

    T firstLevel{};
    T secondLevel{};
    T fourthLevel{};

    // Other levels leave `value` as it is.
    void Apply(int level, T& value) const {
        if (level >= 1 && level <= 6) {
            value = level == 1 ? firstLevel : level <= 3 ? secondLevel : fourthLevel;
        }
    }
};
