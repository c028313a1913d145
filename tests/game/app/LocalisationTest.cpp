/*
 * Checks how rows of a language table are split, and how the manager turns keys into texts,
 * changes language and falls back. A key without a text, or a lookup without a manager, gives the
 * key itself.
 */
#include <gtest/gtest.h>

#include "CSVReader.h"
#include "LocalisationManager.h"

namespace {

TEST(CSVReaderTest, FieldsFollowTheDialect) {
    // Quotes do not protect a comma, so "1,5" falls into two fields, whereas the sequence \",\"
    // inside a row becomes a plain comma. Doubled quotes become one, and a comma at the very end
    // stays in the last field.
    const struct {
        const char* row;
        std::vector<std::string> fields;
    } CASES[] = {
        {"", {}},
        {"a,b,c", {"a", "b", "c"}},
        {"a,,b", {"a", "", "b"}},
        {",b", {"", "b"}},
        {"a,b,", {"a", "b,"}},
        {"x,\"1,5\"", {"x", "\"1", "5\""}},
        {"x,\"1\",\"5\"", {"x", "\"1,5\""}},
        {"say \"\"hi\"\"\r", {"say \"hi\"\r"}},
    };
    for (const auto& [row, fields] : CASES) {
        EXPECT_EQ(CSVReader::SplitCsvLine(row), fields) << row;
    }
    EXPECT_EQ(CSVReader::SplitCsvGridByRows("a\nb [@comment]\n\nc"), (std::vector<std::string>{"a", "", "c"}));
}

TEST(LocalisationTest, TextsFollowTheLanguage) {
    World world;
    EXPECT_EQ(LocalisationManager::LocalizedStringOrSource("greet"), "greet");

    TextAsset english, chinese;
    // Covers the tags for comma and line break, a row without text, a repeated key whose first
    // text holds, and a row without a key.
    english.text = "greet,Hello%tag_comma% world%tag_line%bye\nempty\ngreet,again\n,no key\n";
    chinese.text = "greet,你好";
    SceneObject* const object = SceneObject::Create("Localisation");
    object->SetActive(false);
    LocalisationManager* const manager = object->Add<LocalisationManager>();
    manager->defaultLanguageAsset = {"English", {"en"}, &english};
    manager->otherLanguagesAssets = {{"Chinese", {"zh", "zh-TW"}, &chinese}};
    // Has to listen before the object is switched on, as the tables are read and complained about
    // then.
    LogCapture log;
    object->SetActive(true);
    EXPECT_TRUE(log.Mentions("greet is there twice") && log.Mentions("empty has no text"));

    EXPECT_EQ(LocalisationManager::LocalizedStringOrSource("greet"), "Hello, world\nbye");
    EXPECT_EQ(manager->GetTextByKey("missing"), "missing");
    int changes = 0;
    const Subscription listening = LocalisationManager::OnLanguageChanged.Subscribe([&] { ++changes; });
    manager->ChangeLanguage("zh-TW");
    // Both codes belong to the same asset, so the second call changes nothing and the event comes
    // once.
    manager->ChangeLanguage("zh");
    EXPECT_EQ(manager->GetTextByKey("greet"), "你好");
    EXPECT_EQ(changes, 1);
    // No asset has this code, so the default language takes over.
    manager->ChangeLanguage("eo");
    EXPECT_EQ(manager->CurrentLanguageAssetLanguageName(), "English");
}

}  // namespace
