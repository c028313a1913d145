#pragma once

#include <string>

// A text that only the player may read: SAVED_SECRET(RefreshToken, "refresh_token") makes RefreshToken() and
// SetRefreshToken(value), which is on storage when it returns.
#define SAVED_SECRET(Name, key)                                 \
    std::string Name() const { return SavedSecret::Read(key); } \
    void Set##Name(const std::string& value) { SavedSecret::Write(key, value); }

class SavedSecret {
public:
    static std::string Read(const std::string& key);
    static void Write(const std::string& key, const std::string& value);
};
