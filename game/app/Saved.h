#pragma once

#include "ArrayExtention.h"
#include "CustomPrefs.h"
#include "Json.h"

// One value of the player under a key of its own: SAVED(int32_t, Gems, "gems", 0) makes Gems() and SetGems(value),
// which is on storage when it returns.
#define SAVED(Type, Name, key, fallback)                           \
    Type Name() const { return Saved::Read(key, Type(fallback)); } \
    void Set##Name(const Type& value) { Saved::Write(key, value); }

// A truth that stays once it is set.
#define SAVED_FOR_GOOD(Name, key)                           \
    bool Name() const { return CustomPrefs::GetBool(key); } \
    void Set##Name(bool value) {                            \
        if (value) {                                        \
            CustomPrefs::SetBool(key, true);                \
        }                                                   \
    }

class Saved {
public:
    static int32_t Read(const std::string& key, int32_t fallback) { return CustomPrefs::GetInt(key, fallback); }
    static float Read(const std::string& key, float fallback) { return CustomPrefs::GetFloat(key, fallback); }
    static bool Read(const std::string& key, bool fallback) { return CustomPrefs::GetBool(key, fallback); }
    static std::string Read(const std::string& key, const std::string& fallback) {
        return CustomPrefs::GetString(key, fallback);
    }
    static DateTime Read(const std::string& key, const DateTime& fallback) {
        return CustomPrefs::GetDateTime(key, fallback);
    }
    static void Write(const std::string& key, int32_t value) { CustomPrefs::SetInt(key, value); }
    static void Write(const std::string& key, float value) { CustomPrefs::SetFloat(key, value); }
    static void Write(const std::string& key, bool value) { CustomPrefs::SetBool(key, value); }
    static void Write(const std::string& key, const std::string& value) { CustomPrefs::SetString(key, value); }
    static void Write(const std::string& key, const DateTime& value) { CustomPrefs::SetDateTime(key, value); }

    // "10;13;29". What is no number reads as 0.
    static std::vector<int32_t> ReadList(const std::string& key);
    static void WriteList(const std::string& key, const std::vector<int32_t>& list);
    template <class E>
    static std::vector<E> ReadTypes(const std::string& key) {
        std::vector<E> types;
        for (const int32_t number : ReadList(key)) {
            types.push_back(static_cast<E>(number));
        }
        return types;
    }
    template <class E>
    static void WriteTypes(const std::string& key, const std::vector<E>& types) {
        std::vector<int32_t> list;
        for (const E type : types) {
            list.push_back(static_cast<int32_t>(type));
        }
        WriteList(key, list);
    }

    // A list of whatever can be a field, such as records. Empty when it is missing or can't be read.
    template <class T>
    static std::vector<T> ReadRecords(const std::string& key) {
        return Json::Deserialize<std::vector<T>>(CustomPrefs::GetString(key)).value_or(std::vector<T>());
    }
    template <class T>
    static void WriteRecords(const std::string& key, const std::vector<T>& records) {
        CustomPrefs::SetString(key, Json::Serialize(records));
    }
};

// A list of types that is asked for often: its text is read once.
template <class E>
class SavedTypes {
public:
    explicit SavedTypes(const char* key) : key(key) {}

    const std::vector<E>& Get() const {
        if (!types) {
            types = Saved::ReadTypes<E>(key);
        }
        return *types;
    }
    bool Contains(E type) const { return ::Contains(Get(), type); }
    void Set(std::vector<E> newTypes) {
        types = std::move(newTypes);
        Saved::WriteTypes(key, *types);
    }
    void Append(E type) {
        std::vector<E> longer = Get();
        longer.push_back(type);
        Set(std::move(longer));
    }

private:
    const char* key;
    mutable std::optional<std::vector<E>> types;
};
