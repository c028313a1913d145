/*
 * Reads the table of texts once, when the instance is first asked for, and looks texts up in the
 * map of the current language. The language is kept in Preferences.
 */
#include "LocalizationManager.h"

#include <sstream>

#include "Constant.h"
#include "Log.h"
#include "Preferences.h"
#include "Resources.h"

static const char* const LANGUAGE_KEY = "lang";

LocalizationManager& LocalizationManager::GetInstance() {
    static LocalizationManager manager;
    return manager;
}

// Each row is key=Chinese=English.
LocalizationManager::LocalizationManager() {
    const TextAsset* const table = Resources::Load<TextAsset>("My/lang");
    std::istringstream rows(table ? table->text : "");
    for (std::string row; std::getline(rows, row);) {
        std::istringstream parts(row);
        std::string key, inChinese, inEnglish;
        // A row needs three parts that can be read: "ok=好=" is skipped, while "ok=好=OK=x" gives OK
        // and drops the rest.
        if (!std::getline(parts, key, '=') || !std::getline(parts, inChinese, '=') ||
            !std::getline(parts, inEnglish, '=')) {
            continue;
        }
        if (!chinese.emplace(key, inChinese).second) {
            Log::Warning("My/lang: the key {} is there twice; the first one holds", key);
        }
        english.emplace(key, inEnglish);
    }
    language = Preferences::GetText(LANGUAGE_KEY, Constant::getChannel() == "overseas" ? "en" : "zh");
    // Stores the default as well, so from then on the channel no longer decides.
    Preferences::SetText(LANGUAGE_KEY, language);
}

void LocalizationManager::setLang(const std::string& newLanguage) {
    // Set before the event, so that listeners already read the new texts.
    language = newLanguage;
    Preferences::SetText(LANGUAGE_KEY, language);
    OnLanguageChanged();
}

const std::string& LocalizationManager::GetValue(const std::string& key) const {
    static const std::string NONE;
    // Any language other than "zh" reads the English texts.
    const auto& texts = language == "zh" ? chinese : english;
    const auto known = texts.find(key);
    return known == texts.end() ? NONE : known->second;
}
