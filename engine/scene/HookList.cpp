/*
 * Each component stores its own index, so removal needs no search and leaves a null gap; a walk by
 * index keeps its place until Compact.
 */
#include "HookList.h"

void HookList::Add(Component& component) {
    if (component.slots[hook] < 0) {
        component.slots[hook] = static_cast<int>(entries.size());
        entries.push_back(&component);
    }
}

void HookList::Remove(Component& component) {
    if (component.slots[hook] >= 0) {
        entries[static_cast<size_t>(component.slots[hook])] = nullptr;
        component.slots[hook] = -1;
        ++gaps;
    }
}

void HookList::Compact() {
    if (gaps == 0) {
        return;
    }
    std::erase(entries, nullptr);
    // Erasing shifts entries: in [A, null, B], B moves from slot 2 to slot 1.
    for (size_t i = 0; i < entries.size(); ++i) {
        entries[i]->slots[hook] = static_cast<int>(i);
    }
    gaps = 0;
}
