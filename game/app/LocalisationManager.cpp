/*
 * Holds one language's table in memory and answers keys from it. Awake loads the default language
 * without an event; ChangeLanguage later picks another, has SetLanguage refill allTexts, and only
 * then fires OnLanguageChanged, so listeners already get the new texts.
 */
#include "LocalisationManager.h"

#include "ArrayExtention.h"
#include "CSVReader.h"

COMPONENT(LocalisationManager);

void LanguageAsset::Describe(Fields& fields) { FIELDS(languageName, languages, textAsset); }

void LocalisationManager::Describe(Fields& fields) { FIELDS(defaultLanguageAsset, otherLanguagesAssets); }

void LocalisationManager::Awake() {
    SingletonComponent::Awake();
    SetLanguage(defaultLanguageAsset);
}

void LocalisationManager::SetLanguage(const LanguageAsset& language) {
    currentLanguageAsset = language;
    allTexts.clear();
    // The old texts are gone by now, so a language without a table shows the bare keys.
    if (!language.textAsset) {
        return;
    }
    for (std::vector<std::string>& row : CSVReader::SplitCsvGrid(language.textAsset->text)) {
        if (row.empty() || row[0].empty()) {
            continue;
        }
        // Such a key is left out, and GetTextByKey then gives the key itself.
        if (row.size() < 2 || row[1].empty()) {
            Log::Warning("{}: the key {} has no text", language.textAsset->name, row[0]);
            continue;
        }
        // Line breaks and commas would split the table, so it holds these marks instead; they are
        // replaced only after the splitting.
        CSVReader::Replace(row[1], "%tag_line%", "\n");
        CSVReader::Replace(row[1], "%tag_comma%", ",");
        if (!allTexts.emplace(row[0], row[1]).second) {
            Log::Warning("{}: the key {} is there twice; the first one holds", language.textAsset->name, row[0]);
        }
    }
}

std::string LocalisationManager::GetTextByKey(const std::string& key) {
    const auto known = allTexts.find(key);
    return known == allTexts.end() ? key : known->second;
}

std::string LocalisationManager::LocalizedStringOrSource(const std::string& source) {
    LocalisationManager* const manager = InstanceIfExist();
    return manager ? manager->GetTextByKey(source) : source;
}

void LocalisationManager::ChangeLanguage(const std::string& language) {
    const auto speaks = [&](const LanguageAsset& asset) { return Contains(asset.languages, language); };
    const auto other = std::find_if(otherLanguagesAssets.begin(), otherLanguagesAssets.end(), speaks);
    const LanguageAsset& chosen =
        speaks(defaultLanguageAsset) || other == otherLanguagesAssets.end() ? defaultLanguageAsset : *other;
    // Tables are compared, not names: a choice with the same table changes nothing and fires no
    // event.
    if (chosen.textAsset.Get() != currentLanguageAsset.textAsset.Get()) {
        SetLanguage(chosen);
        OnLanguageChanged();
    }
}
