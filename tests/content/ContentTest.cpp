/*
 * Loads the built JSON content from disk and fails for what is broken or absent in it. The first
 * test reads files and then turns every message logged on the way into a failure, so a file that
 * loads but complains fails too. The second clones the text and content managers into a world and
 * compares labels and weapons with them.
 */
#include <gtest/gtest.h>

#include "ContentManager.h"
#include "Folders.h"
#include "LocalisationManager.h"
#include "Resources.h"
#include "SpriteCollectionData.h"
#include "SpriteTextMesh.h"
#include "World.h"

// Every template and scene can be read, and says nothing that the classes it names don't know.
TEST(ContentTest, AllTemplatesAreRight) {
    Resources::SetFolder(BuiltContentFolder());
    const LogCapture log;
    int count = 0;
    for (const char* const kind : {"templates", "scenes"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Resources::Folder() / kind)) {
            if (entry.path().extension() != ".json") {
                continue;
            }
            // Load takes a name relative to the content folder and without ".json". The extension
            // is cut in place, so a failure prints the name without it too.
            std::filesystem::path name = std::filesystem::relative(entry.path(), Resources::Folder());
            EXPECT_TRUE(Resources::Load<SceneObject>(name.replace_extension().string())) << name;
            ++count;
        }
    }
    // Without this, empty folders would let the test pass with nothing read.
    EXPECT_GT(count, 0);
    for (const std::string& message : log.messages) {
        ADD_FAILURE() << message;
    }
}

// What templates write on the screen is there in every language, and each weapon has its picture.
TEST(ContentTest, NoTextOrIconIsMissing) {
    Resources::SetFolder(BuiltContentFolder());
    World world;
    auto& texts =
        *Clone(Resources::Load<SceneObject>("templates/managers/LocalisationManager"))->Get<LocalisationManager>();
    // "ui.play" is a key, while "ui." and "ui.wait..." are plain text, as they end in a dot.
    const auto isKey = [](const std::string& text) { return text.starts_with("ui.") && !text.ends_with('.'); };
    for (const char* const language : {"en", "zh"}) {
        texts.ChangeLanguage(language);
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Resources::Folder() / "templates/ui")) {
            std::filesystem::path name = std::filesystem::relative(entry.path(), Resources::Folder());
            if (entry.path().extension() != ".json") {
                continue;
            }
            const auto* const shown = Resources::Load<SceneObject>(name.replace_extension().string());
            for (const SpriteTextMesh* label : shown->GetAllInChildren<SpriteTextMesh>(true)) {
                EXPECT_TRUE(label->font || label->text.empty()) << name << ": " << label->text << " has no font";
                // A text that comes back unchanged counts as a missing translation.
                EXPECT_TRUE(!isKey(label->text) || texts.GetTextByKey(label->text) != label->text)
                    << name << ": " << label->text << " in " << language;
            }
        }
    }
    // The clone has to exist before ContentManager::Instance() is asked for the weapons below.
    Clone(Resources::Load<SceneObject>("templates/managers/ContentManager"));
    const auto& icons = *Resources::Load<SpriteCollectionData>("atlases/weapons");
    for (const GUIWeapon& weapon : ContentManager::Instance()->allWeapons) {
        EXPECT_TRUE(icons.GetSpriteDefinition(weapon.weaponIconName)) << weapon.weaponIconName;
    }
}
