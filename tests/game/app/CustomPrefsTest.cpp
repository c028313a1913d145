/*
 * Checks how typed preferences are turned into stored text and back, what happens to text that
 * cannot be read, and that grouped changes reach the folder together. Each test starts and ends
 * with empty preferences and runs in a fixed time zone, since the stored form of a local date
 * depends on it.
 */
#include "CustomPrefs.h"
#include "TemporaryFolder.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace {

enum class Colour { None = 0, Red = 1, Blue = 2 };

class CustomPrefsTest : public testing::Test {
protected:
    void SetUp() override {
        setenv("TZ", "Asia/Shanghai", 1);
        tzset();
        CustomPrefs::DeleteAll();
    }
    void TearDown() override {
        unsetenv("TZ");
        tzset();
        CustomPrefs::DeleteAll();
    }
};

TEST_F(CustomPrefsTest, DatesAreKeptInTheirStoredForm) {
    // The number counts ticks of 100 ns, with the kind in the top two bits. Utc adds 2^62 to
    // 637135310450000000. Local first goes back eight hours to UTC, 288000000000 ticks less, and
    // then sets the top bit, which makes the number negative.
    const struct {
        DateTime date;
        const char* stored;
    } CASES[] = {
        {DateTime(2020, 1, 2, 3, 4, 5, DateTime::Kind::Unspecified), "637135310450000000"},
        {DateTime(2020, 1, 2, 3, 4, 5, DateTime::Kind::Utc), "5248821328877387904"},
        {DateTime(2020, 1, 2, 3, 4, 5, DateTime::Kind::Local), "-8586237014404775808"},
    };
    for (const auto& [date, stored] : CASES) {
        CustomPrefs::SetDateTime("date", date);
        EXPECT_EQ(CustomPrefs::GetString("date"), stored);
        // The default differs from every case, so a failed read cannot pass for a good one.
        const DateTime back = CustomPrefs::GetDateTime("date", DateTime::Max());
        EXPECT_EQ(back, date);
        EXPECT_EQ(back.GetKind(), date.GetKind());
    }
}

TEST_F(CustomPrefsTest, WhatCannotBeReadGivesTheDefault) {
    const DateTime date(2021, 1, 1);
    // Digits followed by a letter are refused as a whole, and the last text is too large for 64
    // bits.
    for (const char* text : {"", "yesterday", "12x", "99999999999999999999999"}) {
        CustomPrefs::SetString("text", text);
        EXPECT_EQ(CustomPrefs::GetDateTime("text", date), date) << text;
        EXPECT_EQ(CustomPrefs::GetEnumValue("text", Colour::Blue), Colour::Blue) << text;
    }
    EXPECT_TRUE(CustomPrefs::GetBool("missing", true));
    // A stored 2 reads as false, not as missing; the default of true makes the difference visible.
    CustomPrefs::SetInt("flag", 2);
    EXPECT_FALSE(CustomPrefs::GetBool("flag", true));
}

TEST_F(CustomPrefsTest, EnumerationsAreKeptByName) {
    CustomPrefs::SetEnumValue("colour", Colour::Red);
    EXPECT_EQ(CustomPrefs::GetString("colour"), "Red");
    EXPECT_EQ(CustomPrefs::GetEnumValue("colour", Colour::None), Colour::Red);
    // A value without a name is kept as its number and still comes back unchanged.
    CustomPrefs::SetEnumValue("colour", static_cast<Colour>(40));
    EXPECT_EQ(CustomPrefs::GetString("colour"), "40");
    EXPECT_EQ(CustomPrefs::GetEnumValue("colour", Colour::None), static_cast<Colour>(40));
}

TEST_F(CustomPrefsTest, ValuesThatBelongTogetherAreSavedAtOnce) {
    const TemporaryFolder folder;
    // The cut-off round must come first, as both share a folder and the cards of a complete round
    // would still be found.
    for (const bool isCutOff : {true, false}) {
        Preferences::Open(folder);
        {
            const CustomPrefs::Together together;
            CustomPrefs::SetInt("cards", 5);
            if (isCutOff) {
                // Opening again in the middle drops the cards, which were not yet saved. The coins
                // are set afterwards and are saved when the group ends.
                Preferences::Open(folder);
            }
            CustomPrefs::SetInt("coins", 100);
        }
        Preferences::Open(folder);
        EXPECT_NE(CustomPrefs::HasKey("cards"), isCutOff);
        EXPECT_TRUE(CustomPrefs::HasKey("coins"));
    }
    Preferences::Close();
}

}  // namespace
