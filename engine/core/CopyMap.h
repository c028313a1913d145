#pragma once

#include "Object.h"

// While a tree of objects is copied: which copy belongs to each of them.
class CopyMap {
public:
    static void Set(const Object& original, Object& copy) { original.copy = &copy; }
    static void Clear(const Object& original) { original.copy = nullptr; }
    static Object* Get(const Object* original) { return original ? original->copy : nullptr; }
};
