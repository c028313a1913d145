#pragma once

#include <unordered_map>

#include "Resources.h"
#include "SingletonComponent.h"

// One language: its codes ("en"), and its table of keys and texts.
struct LanguageAsset {
    void Describe(Fields& fields);

    std::string languageName;
    std::vector<std::string> languages;
    Ref<TextAsset> textAsset;
};

// The texts of the game by their keys, in the language of the moment.
class LocalisationManager : public SingletonComponent<LocalisationManager> {
public:
    void Describe(Fields& fields);

    LanguageAsset defaultLanguageAsset;
    std::vector<LanguageAsset> otherLanguagesAssets;

    static inline Event<> OnLanguageChanged;

    // A key that the table lacks is its own text.
    std::string GetTextByKey(const std::string& key);
    // For texts that may be keys; without a manager they stay as they are.
    static std::string LocalizedStringOrSource(const std::string& source);

    const std::string& CurrentLanguageAssetLanguageName() const { return currentLanguageAsset.languageName; }
    // By its code; an unknown one gives the default language.
    void ChangeLanguage(const std::string& language);

protected:
    void Awake() override;

private:
    void SetLanguage(const LanguageAsset& language);

    LanguageAsset currentLanguageAsset;
    std::unordered_map<std::string, std::string> allTexts;
};
