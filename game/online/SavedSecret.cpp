/*
 * Keeps secret texts in Secrets, and moves those still among the preferences there when they are
 * read or written.
 */
#include "SavedSecret.h"

#include "CustomPrefs.h"
#include "Secrets.h"

std::string SavedSecret::Read(const std::string& key) {
    if (!CustomPrefs::HasKey(key)) {
        return Secrets::Get(key);
    }
    // Earlier versions kept it among the preferences.
    const std::string value = CustomPrefs::GetString(key);
    Write(key, value);
    return value;
}

void SavedSecret::Write(const std::string& key, const std::string& value) {
    // The old copy goes only after Secrets has taken the value; otherwise the next read tries
    // again.
    if (Secrets::Set(key, value) && CustomPrefs::HasKey(key)) {
        Preferences::Delete(key);
        CustomPrefs::Save();
    }
}
