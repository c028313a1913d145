#pragma once

#include <vector>

#include "Random.h"

// The type's default when there is nothing to draw from.
template <class T>
T RandomObject(const std::vector<T>& list) {
    return list.empty() ? T() : list[static_cast<size_t>(Random::Range(0, static_cast<int>(list.size())))];
}
