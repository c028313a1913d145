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
    static T* Instance() { return FindInstance(true); }
    // Creates nothing: for hooks that may run at the end (OnDisable, OnDestroy).
    static T* InstanceIfExist() { return FindInstance(false); }

protected:
    void Awake() override { Singletons::Current().Register(SingletonPlace(), *this); }
    void OnDestroy() override { Singletons::Current().Unregister(SingletonPlace()); }

private:
    static size_t SingletonPlace() {
        static const size_t PLACE = Singletons::NextPlace();
        return PLACE;
    }
    static T* FindInstance(bool autoCreate) {
        return static_cast<T*>(Singletons::Current().Get(SingletonPlace(), ComponentTypeOf<T>(), autoCreate));
    }
};
