#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

// The player's saved values: flat keys, each with a whole number, a number or a text. A value of another kind reads as
// the default. What was set is read back at once, and is on storage for good when Save returns; no crash or power cut
// loses or half-writes it.
class Preferences {
public:
    // Where everything that the player keeps is stored. Must come first; without a folder values last for one run.
    static void Open(const std::filesystem::path& folder);
    static void Close();
    // What is set from now on lasts for this run alone, secrets included.
    static void StopKeeping();
    static const std::filesystem::path& Folder();

    static int32_t GetInt(const std::string& key, int32_t fallback = 0);
    static float GetFloat(const std::string& key, float fallback = 0);
    static std::string GetText(const std::string& key, const std::string& fallback = {});
    static void SetInt(const std::string& key, int32_t value);
    static void SetFloat(const std::string& key, float value);
    static void SetText(const std::string& key, const std::string& value);

    static bool Has(const std::string& key);
    static void Delete(const std::string& key);
    static void DeleteAll();
    // False when it could not be written; the values stay in memory for the next try.
    static bool Save();
};
