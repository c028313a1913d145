#pragma once

#include "SceneObject.h"

// A component on the same object: looked up once, none when the object has none.
template <class T>
class Beside {
public:
    T* Of(const Component& component) const {
        if (!isKnown) {
            found = component.Get<T>();
            isKnown = true;
        }
        return found;
    }

private:
    mutable Ref<T> found;
    mutable bool isKnown = false;
};
