#pragma once

#include <string_view>
#include <vector>

#include "World.h"

// The managers of one world: one of each class that derives from SingletonComponent.
class Singletons : public WorldSystem {
public:
    ~Singletons() override;

    static Singletons& Current();
    // Each class of managers has its place in the lists of all worlds.
    static size_t NextPlace();

    // A missing one is created when it may be: never again after the last of its class was destroyed.
    Component* Get(size_t place, const ComponentType& type, bool autoCreate);
    void Register(size_t place, Component& instance);
    void Unregister(size_t place);

private:
    struct Entry {
        Ref<Component> instance;
        int count = 0;
        bool isGone = false;
    };

    Entry& At(size_t place);
    Transform& Root();

    std::vector<Entry> entries;
    Ref<Transform> root;
};
