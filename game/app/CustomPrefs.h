#pragma once

#include "DateTime.h"
#include "EnumNames.h"
#include "Preferences.h"
#include "StringExtension.h"

// The player's saved values, by kind. They are on storage for good when a setter returns, unless it is told to wait.
class CustomPrefs {
public:
    static void SetBool(const std::string& key, bool value, bool saveImmediately = true);
    static void SetInt(const std::string& key, int32_t value, bool saveImmediately = true);
    static void SetFloat(const std::string& key, float value, bool saveImmediately = true);
    static void SetString(const std::string& key, const std::string& value, bool saveImmediately = true);
    static void SetDateTime(const std::string& key, const DateTime& value, bool saveImmediately = true);
    // By its name, or by its number when it has none.
    template <class E>
    static void SetEnumValue(const std::string& key, E value, bool saveImmediately = true) {
        const std::string_view name = EnumToText(value);
        SetString(key, name.empty() ? std::to_string(static_cast<int>(value)) : std::string(name), saveImmediately);
    }

    // What is missing, of another kind or unreadable gives the default.
    static bool GetBool(const std::string& key, bool defaultValue = false);
    static int32_t GetInt(const std::string& key, int32_t defaultValue = 0);
    static float GetFloat(const std::string& key, float defaultValue = 0);
    static std::string GetString(const std::string& key, const std::string& defaultValue = {});
    static DateTime GetDateTime(const std::string& key, const DateTime& defaultValue);
    template <class E>
    static E GetEnumValue(const std::string& key, E defaultValue) {
        const std::string text = GetString(key);
        if (const std::optional<E> named = EnumFromText<E>(text)) {
            return *named;
        }
        return static_cast<E>(NumberFromText<int64_t>(text).value_or(static_cast<int64_t>(defaultValue)));
    }

    static bool HasKey(const std::string& key);
    static void DeleteAll();  // and the player's secrets
    static void Save();

    // For values that belong together: while one of these lives nothing is saved, and then all of them at once.
    class Together {
    public:
        Together() { ++togetherCount; }
        ~Together();
        Together(const Together&) = delete;
    };

private:
    static inline int togetherCount = 0;
};
