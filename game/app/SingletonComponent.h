#pragma once

#include "Singletons.h"

// The base of the managers, of which there is one each:
//
//     class AudioManager : public SingletonComponent<AudioManager> { ... };
//     AudioManager::Instance()->PlayAudioWithKey("BUTTON_CLICK");
//
// A manager that overrides Awake or OnDestroy calls those of this base first.
template <class T>
class SingletonComponent : public Component {
public:
    // Created when no scene holds one. None only while the application is taken down.
    static T* Instance() { return Find(true); }
    // Creates nothing: for hooks that may run at the end (OnDisable, OnDestroy).
    static T* InstanceIfExist() { return Find(false); }

protected:
    void Awake() override { Singletons::Current().Register(Place(), *this); }
    void OnDestroy() override { Singletons::Current().Unregister(Place()); }

private:
    static size_t Place() {
        static const size_t PLACE = Singletons::NextPlace();
        return PLACE;
    }
    static T* Find(bool autoCreate) {
        return static_cast<T*>(Singletons::Current().Get(Place(), ComponentTypeOf<T>(), autoCreate));
    }
};
