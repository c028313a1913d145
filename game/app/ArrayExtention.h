/*
 * Draws a random element from a vector and tells whether a list holds a value.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "Random.h"

// The type's default when there is nothing to draw from.
template <class T, class Chances = Random>
T RandomObject(const std::vector<T>& list, Chances&& chances = Chances()) {
    // The bound is the size itself, so Range must never return it.
    return list.empty() ? T() : list[static_cast<size_t>(chances.Range(0, static_cast<int>(list.size())))];
}

template <class List, class Value>
bool Contains(const List& list, const Value& value) {
    return std::find(std::begin(list), std::end(list), value) != std::end(list);
}
// A braced list such as {1, 2} has no type that the template above could deduce.
template <class T>
bool Contains(std::initializer_list<T> list, const T& value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}
