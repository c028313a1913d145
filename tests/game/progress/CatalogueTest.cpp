/*
 * Loads the real content of the project and checks that the catalogue has no gaps. It walks
 * through the enums of weapons and tanks in both languages and looks up their entries, names,
 * levels and weapons. At the end it goes the other way, from the listed weapons back to their
 * tanks. A new enum value without content or a translated name therefore fails here.
 */
#include <gtest/gtest.h>

#include <set>

#include "ContentManager.h"
#include "Folders.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "TankType.h"
#include "WeaponType.h"

// The catalogue that players get.
TEST(CatalogueTest, EveryTankAndWeaponIsComplete) {
    Resources::SetFolder(ProjectFolder() / "content");
    LogCapture log;
    World world;
    Clone(Resources::Load<SceneObject>("templates/managers/LocalisationManager"));
    Clone(Resources::Load<SceneObject>("templates/managers/ContentManager"));
    // Any message logged while the two managers are set up fails the test, even a harmless one.
    EXPECT_EQ(log.messages, std::vector<std::string>());

    const ContentManager& content = *ContentManager::Instance();
    std::set<std::string> names;
    const auto isNamed = [&](const std::string& key) {
        const std::string name = LocalisationManager::LocalizedStringOrSource(key);
        // A name equal to its key counts as untranslated. Insert reports false for a name already
        // taken, so weapons and tanks can't share one within a language.
        return name != key && names.insert(name).second;
    };
    for (const char* language : {"en", "zh"}) {
        // The same name may appear in both languages, so the set starts afresh.
        names.clear();
        LocalisationManager::Instance()->ChangeLanguage(language);
        for (const EnumName& entry : EnumNames<WeaponType>()) {
            const GUIWeapon* const weapon = content.GetWeaponByType(static_cast<WeaponType>(entry.value));
            const bool isLeftByOthers = std::string_view(entry.name).ends_with("OnTerrain");
            // Works both ways: the value 0 and the types ending in OnTerrain must have no entry,
            // and all the others must have one.
            EXPECT_EQ(!weapon, entry.value == 0 || isLeftByOthers) << entry.name;
            if (weapon) {
                EXPECT_TRUE(isNamed(weapon->weaponName)) << entry.name << " in " << language;
                EXPECT_EQ(weapon->MaxAvailableLevel(), 6) << entry.name;
            }
        }
        for (const EnumName& entry : EnumNames<TankType>()) {
            const GUITank* const tank = content.GetTankByType(static_cast<TankType>(entry.value));
            if (entry.value != 0) {
                // Stops the test here, because the lines below would follow a null pointer.
                ASSERT_TRUE(tank) << entry.name;
                EXPECT_TRUE(isNamed(tank->tankName)) << entry.name << " in " << language;
                EXPECT_EQ(content.WeaponTypesForTankType(tank->type).size(), 6u) << entry.name;
                // Levels count from 0, so a highest level of 6 would need 7 entries.
                EXPECT_EQ(content.allTanksLevels.size(), static_cast<size_t>(tank->MaxAvailableLevel()) + 1);
            }
        }
    }
    // What crates hold belongs to no tank, and everything else to one.
    for (const GUIWeapon& weapon : content.allWeapons) {
        const bool isFound = Contains(content.typeOnlyInGame, weapon.type);
        // Compares two truths: a weapon without a tank must be listed as found in the game, and a
        // listed one must have no tank.
        EXPECT_EQ(content.GetTankTypeByWeaponType(weapon.type) == TankType::None, isFound) << EnumToText(weapon.type);
    }
    // Drops the real content, so that tests with a folder of their own don't meet it.
    Resources::UnloadAll();
}
