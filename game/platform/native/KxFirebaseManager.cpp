/*
 * Forwards user properties and requests for remote values to the phone's library by key.
 */
#include "KxFirebaseManager.h"

#include "KxAndroidJavaSingletone.h"

using Library = KxAndroidJavaSingletone<KxFirebaseManager>;

void KxFirebaseManager::SetUserProperty(const std::string& name, const std::string& value) {
    Library::CallStatic("KxFirebaseSetUserProperty", name, value);
}

float KxFirebaseManager::GetRemoteSettingsFloat(const std::string& key) {
    return Library::CallStatic<float>("KxFirebaseGetRemoteConfigFloat", key);
}

int KxFirebaseManager::GetRemoteSettingsInt(const std::string& key) {
    // The answer must hold exactly an int32_t: a float in it would give 0, not a rounded number.
    return Library::CallStatic<int32_t>("KxFirebaseGetRemoteConfigInt", key);
}
