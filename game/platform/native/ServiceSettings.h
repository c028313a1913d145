#pragma once

#include "AndroidBuildSettings.h"
#include "AssetSingleton.h"
#include "Secrets.h"

// The base of the settings of an outside service. Its keys are no part of the game's content: they are secrets under
// the name of the class, as "KxTapjoySettings.appKey".
template <class T>
class ServiceSettings : public AssetSingleton<T> {
public:
    AndroidBuildSettings androidSettings;

protected:
    static std::string Key(const std::string& name) { return Secrets::Get(AssetSingleton<T>::FileName() + "." + name); }
};
