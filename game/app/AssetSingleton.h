#pragma once

#include "Component.h"
#include "CustomDebug.h"
#include "Resources.h"

// The base of the settings that designers edit in content/settings, one file for each class:
//
//     class SizeHelperSettings : public AssetSingleton<SizeHelperSettings> { ... };
//     SizeHelperSettings::Instance()->baseWidth
template <class T>
class AssetSingleton : public Asset {
public:
    // Never none: without a file, all fields have their defaults.
    static T* Instance() {
        if (!DoesInstanceExist()) {
            CustomDebug::LogWarning("No instance of {} found, using default values", FileName());
            static T defaults;
            cachedInstance = &defaults;
        }
        return cachedInstance;
    }

    static bool DoesInstanceExist() {
        if (!cachedInstance) {
            Resources::AddJsonLoader<T>();
            cachedInstance = Resources::Load<T>("settings/" + FileName());
        }
        return cachedInstance;
    }

    static std::string FileName() { return ReadableTypeName(typeid(T)); }

private:
    static inline Ref<T> cachedInstance;
};
