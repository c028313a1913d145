#pragma once

#include <vector>

#include "Component.h"

// The components that a frame calls for one hook. Some may come and go while it runs.
class HookList {
public:
    explicit HookList(Component::Hook hook) : hook(hook) {}

    void Add(Component& component);
    void Remove(Component& component);
    // Closes the gaps of those that were removed.
    void Compact();
    size_t Count() const { return entries.size(); }
    Component* At(size_t index) const { return entries[index]; }

private:
    std::vector<Component*> entries;
    size_t gaps = 0;
    Component::Hook hook;
};
