#pragma once

#include <map>
#include <string>

#include "Event.h"

// The texts of the publisher's own panels, with a language of their own: "zh" or "en".
class LocalizationManager {
public:
    static LocalizationManager& GetInstance();

    static inline Event<> OnLanguageChanged;

    const std::string& Language() const { return language; }
    void setLang(const std::string& newLanguage);
    // Empty for an unknown key.
    const std::string& GetValue(const std::string& key) const;

private:
    LocalizationManager();

    std::string language = "zh";
    std::map<std::string, std::string> chinese;
    std::map<std::string, std::string> english;
};
